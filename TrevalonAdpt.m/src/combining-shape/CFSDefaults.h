// What the library answers for an application that doesn't say: the same for a combining shape and for the
// infos object of its type.
#pragma once

#include "HResult.h"
#include "ZORFmFuncBodyType.h"
#include "ZORUnicodeString.h"

class ZORBaseUnknown;

// E_NOTIMPL, unless the variable FM_FORCE_REPFILTER is defined.
HRESULT DefaultBagRepType(ZORBaseUnknown* object, unsigned int& mask);

// For applications that were made before types of functional bodies: by the late type, with that suffix.
// S_FALSE for any other. `operation`: what the application should implement instead.
HRESULT DefaultFuncBodyType(const ZORBaseUnknown* feature, const char* suffix, const char* operation,
                            ZORFmFuncBodyType& type);

// Tells that a development switch took the decision, or that a switch would be needed.
void TraceDevelopmentSwitch(const ZORUnicodeString& decision, ZORBaseUnknown* object,
                            const ZORUnicodeString& advice);
