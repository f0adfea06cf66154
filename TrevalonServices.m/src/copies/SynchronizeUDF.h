// Brings what a user-defined feature holds inside, and its results, up to date.
#pragma once

#include "HResult.h"

class ZORBaseUnknown;
class ZORError;
class ZORSoftwareConfiguration;
struct ZORFmIsUdfData;

// `mode`: bits of ZORFmManageContribution, which are added to those in `data`. An element inside that can't
// be updated shows its error itself: then the answer is S_FALSE, and no error is handed out.
HRESULT SynchronizeUDF(ZORBaseUnknown* specification, ZORSoftwareConfiguration* configuration,
                       ZORFmIsUdfData& data, unsigned int mode, ZORError** error);
