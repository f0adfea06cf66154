// What the library answers when an application leaves a question open. Both the combining shapes and the
// infos objects of their types use these answers.
#pragma once

#include "HResult.h"
#include "ZORFmFuncBodyType.h"
#include "ZORUnicodeString.h"

class ZORBaseUnknown;

// Gives the bits of ZORFmBagRepType for a combining shape whose type tells none. Answers E_NOTIMPL, unless
// the environment variable FM_FORCE_REPFILTER is defined.
HRESULT DefaultBagRepType(ZORBaseUnknown* object, unsigned int& mask);

// Tells the type of functional body for the few types of combining shapes for which the library knows it;
// S_FALSE for all others. `suffix` is what the feature's type has behind the name of the combining shape, as
// "_CFSInfos". `operation` names what the application should implement instead.
HRESULT DefaultFuncBodyType(const ZORBaseUnknown* feature, const char* suffix, const char* operation,
                            ZORFmFuncBodyType& type);

// Traces a decision that the application hasn't taken itself, with the advice to implement it there.
void TraceDevelopmentSwitch(const ZORUnicodeString& decision, ZORBaseUnknown* object,
                            const ZORUnicodeString& advice);
