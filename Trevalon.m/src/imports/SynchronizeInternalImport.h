// Brings an internal import feature, which holds one result of an import of the first generation, in line
// with its source. What goes wrong is kept as its update error or in the report of the part: E_FAIL.
#pragma once

#include "HResult.h"

class ZORBaseUnknown;

HRESULT SynchronizeInternalImport(ZORBaseUnknown* feature);
