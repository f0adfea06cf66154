// Brings an internal import feature, which holds one result of an import of the first generation, in line
// with its source. On an error the answer is E_FAIL, and the error is kept as update error of the feature or
// in the report of the part.
#pragma once

#include "HResult.h"

class ZORBaseUnknown;

HRESULT SynchronizeInternalImport(ZORBaseUnknown* feature);
