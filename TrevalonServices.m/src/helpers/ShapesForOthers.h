// A local modifier that is hidden for local work gives what it modifies to the designer who works there. For
// others, each of its results keeps the shape that it had, until the modifier is shown again.
#pragma once

#include "ZORLists.h"

// When the modifier is hidden, before it is built like that.
HRESULT KeepShapesForOthers(ZORBaseUnknown* modifier);
// When it is shown again.
HRESULT ForgetShapesForOthers(ZORBaseUnknown* modifier);

// The feature with the shape that others take for a result to connect; the result itself unless it keeps one.
ZORISpecObject_var ResultForOthers(ZORBaseUnknown* result);
