// What the library answers when an application leaves a question open. Combining shapes and the infos objects
// of their types answer the same.
#pragma once

#include "HResult.h"
#include "ZORFmFuncBodyType.h"
#include "ZORUnicodeString.h"

class ZORBaseUnknown;

// The bits of ZORFmBagRepType for a type that tells none. Answers E_NOTIMPL, unless the environment variable
// FM_FORCE_REPFILTER is defined.
HRESULT DefaultBagRepType(ZORBaseUnknown* object, unsigned int& mask);

// The type of functional body for a few known applications that can't tell it themselves. They are recognised
// by the type of the feature, whose name ends in `suffix`; S_FALSE for any other. `operation` names what the
// application should implement instead.
HRESULT DefaultFuncBodyType(const ZORBaseUnknown* feature, const char* suffix, const char* operation,
                            ZORFmFuncBodyType& type);

// Traces a decision that a development switch has taken, or that only such a switch could change, with the
// advice to implement it in the application.
void TraceDevelopmentSwitch(const ZORUnicodeString& decision, ZORBaseUnknown* object,
                            const ZORUnicodeString& advice);
