// Free functions on features.
#pragma once

#include "ZORLists.h"

// Number of the feature, unique in its document, never reused, kept over save; 0 for none.
unsigned int ZORGetUniqueIdentifier(ZORISpecObject* feature);
// Appends the direct components attribute by attribute, attributes sorted by name with `compare`.
void ZORSpecListComponentsWithFixedOrder(ZORISpecObject* feature, ZORListValZORBaseUnknown_var& list,
                                         int (*compare)(const ZORUnicodeString&, const ZORUnicodeString&));
// Feature whose name the automatic name of this one follows; null: the part.
ZORISpecObject_var ComputeAutoNameFather(const ZORISpecObject_var& feature);
// Message catalog of the feature's type; "<catalog>NLS" translates the names of attributes.
HRESULT ZORSpecResourceFile(ZORISpecObject* feature, ZORUnicodeString& catalog);
