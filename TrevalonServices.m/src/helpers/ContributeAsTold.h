// Lets a specification contribute anew when its type tells other operands than before, as one that depends on
// a parameter. S_FALSE when there is nothing to do.
#pragma once

#include "HResult.h"

class ZORBaseUnknown;

HRESULT ContributeAsTold(ZORBaseUnknown* specification);
