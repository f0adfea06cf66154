// Steps that applications may leave out: E_NOTIMPL means that there is nothing to do.
#pragma once

#include "HResult.h"

inline bool IsDone(HRESULT step) { return Succeeded(step) || step == E_NOTIMPL; }
