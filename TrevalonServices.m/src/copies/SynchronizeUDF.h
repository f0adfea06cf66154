// Brings what a user-defined feature holds inside, and its results, up to date after a change.
#pragma once

#include "HResult.h"

class ZORBaseUnknown;
class ZORError;
class ZORSoftwareConfiguration;
struct ZORFmIsUdfData;

// `mode`: bits of ZORFmManageContribution, which the record gains. An element inside that can't be updated
// shows its error itself: S_FALSE, and none is handed out.
HRESULT SynchronizeUDF(ZORBaseUnknown* specification, ZORSoftwareConfiguration* configuration,
                       ZORFmIsUdfData& data, unsigned int mode, ZORError** error);
