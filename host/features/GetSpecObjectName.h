// Returns a link to the feature in an attribute, as bytes for ZORGetInfoOnLink. This works also while the
// document of that feature isn't open.
#pragma once

#include "HResult.h"
#include "_SEQUENCE_octet.h"

class ZORISpecAttrKey;
class ZORISpecObject;

// `name` gets the bytes of the link, as ZORFeatureLink::Read takes them. Fails unless the value of the
// attribute is a single feature, which lies in a document.
HRESULT GetSpecObjectName(ZORISpecObject* owner, ZORISpecAttrKey* key, _SEQUENCE_octet& name);
