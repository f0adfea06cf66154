// Free functions on features.
#pragma once

#include "ZORLists.h"

// Returns the number of the feature, which is unique in its document and saved with it; 0 without feature.
// The number of a feature that was never saved may be given again after the document was closed.
unsigned int ZORGetUniqueIdentifier(ZORISpecObject* feature);
// Appends the direct components of the feature, sorted by the names of the attributes that hold them.
// `compare` tells the order of two names.
void ZORSpecListComponentsWithFixedOrder(ZORISpecObject* feature, ZORListValZORBaseUnknown_var& list,
                                         int (*compare)(const ZORUnicodeString&, const ZORUnicodeString&));
// Returns the feature after which this one should be named automatically, as
// ZORISpecObject::SetAutoNameFather has set it. Null when there is none: callers then take the part.
ZORISpecObject_var ComputeAutoNameFather(const ZORISpecObject_var& feature);
// Tells which message catalog translates the name of the feature's type: "<catalog>NLS", after the catalog
// that declares the type.
HRESULT ZORSpecResourceFile(ZORISpecObject* feature, ZORUnicodeString& catalog);
