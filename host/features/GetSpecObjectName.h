// The persistent name of the object in an attribute, as bytes for ZORGetInfoOnLink. It can be read while the
// document of that object isn't open.
#pragma once

#include "HResult.h"
#include "_SEQUENCE_octet.h"

class ZORISpecAttrKey;
class ZORISpecObject;

// Fails when the attribute holds nothing that can be linked to.
HRESULT GetSpecObjectName(ZORISpecObject* owner, ZORISpecAttrKey* key, _SEQUENCE_octet& name);
