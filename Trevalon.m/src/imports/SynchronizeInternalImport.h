// Brings a feature inside an import in line with the global specification that the feature follows. On an
// error the answer is E_FAIL, and the error is kept as update error of the feature or in the report of the
// part.
#pragma once

#include "HResult.h"

class ZORBaseUnknown;

HRESULT SynchronizeInternalImport(ZORBaseUnknown* feature);
