// Asks a specification whether it accepts a local modifier. A refusal becomes the host's last error, whose
// code is the answer: the specification's own error, or 0060.
#pragma once

#include "HResult.h"

class ZORBaseUnknown;

// E_FAIL, too, when one of them isn't what the other needs.
HRESULT CheckModifiable(ZORBaseUnknown* specification, ZORBaseUnknown* modifier, bool& allowed);
