// Free functions on features.
#pragma once

#include "ZORLists.h"

// Returns the number of the feature, which is unique in its document and saved with it; 0 without feature.
// The number of a feature that was never saved may be given again after the document was closed.
unsigned int ZORGetUniqueIdentifier(ZORISpecObject* feature);
// Appends the direct components attribute by attribute, attributes sorted by name with `compare`.
void ZORSpecListComponentsWithFixedOrder(ZORISpecObject* feature, ZORListValZORBaseUnknown_var& list,
                                         int (*compare)(const ZORUnicodeString&, const ZORUnicodeString&));
// Returns the feature whose name the automatic name of this one follows. Null when none was set: callers then
// take the part.
ZORISpecObject_var ComputeAutoNameFather(const ZORISpecObject_var& feature);
// The message catalog that translates the names of the feature's type and attributes: "<catalog>NLS".
HRESULT ZORSpecResourceFile(ZORISpecObject* feature, ZORUnicodeString& catalog);
