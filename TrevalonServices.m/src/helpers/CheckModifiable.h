// Asks a specification whether it accepts a local modifier. When it refuses, the reason becomes the host's
// last error, and the answer is the code of this error. The reason is the specification's own error or, if it
// gives none, error 0060.
#pragma once

#include "HResult.h"

class ZORBaseUnknown;

// Asks the specification whether this modifier may take its place. A refusal sets `allowed` to false, and
// leaves its reason as last error. E_FAIL when `modifier` is no modifier, or when `specification` can't have
// any.
HRESULT CheckModifiable(ZORBaseUnknown* specification, ZORBaseUnknown* modifier, bool& allowed);
