// Free functions on features.
#pragma once

#include "ZORLists.h"

// Number of the feature, unique in its document, kept over save; 0 for none. Only one that was never saved is
// given again, once the document was closed and opened.
unsigned int ZORGetUniqueIdentifier(ZORISpecObject* feature);
// Appends the direct components attribute by attribute, attributes sorted by name with `compare`.
void ZORSpecListComponentsWithFixedOrder(ZORISpecObject* feature, ZORListValZORBaseUnknown_var& list,
                                         int (*compare)(const ZORUnicodeString&, const ZORUnicodeString&));
// Feature whose name the automatic name of this one follows; null: the part.
ZORISpecObject_var ComputeAutoNameFather(const ZORISpecObject_var& feature);
// The message catalog that translates the names of the feature's type and attributes: "<catalog>NLS".
HRESULT ZORSpecResourceFile(ZORISpecObject* feature, ZORUnicodeString& catalog);
