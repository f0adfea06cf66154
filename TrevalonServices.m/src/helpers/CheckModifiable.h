// Asks a specification whether it accepts a local modifier. A refusal becomes the host's last error, whose
// code is the answer: the specification's own error, or 0060.
#pragma once

#include "HResult.h"

class ZORBaseUnknown;

// E_FAIL also when `modifier` is no modifier, or when `specification` can't have any.
HRESULT CheckModifiable(ZORBaseUnknown* specification, ZORBaseUnknown* modifier, bool& allowed);
