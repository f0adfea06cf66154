// Steps that applications may leave out: E_NOTIMPL means that there is nothing to do.
#pragma once

#include "HResult.h"

inline bool IsDone(HRESULT step) { return Succeeded(step) || step == E_NOTIMPL; }
// Returns S_FALSE for a step that was left out, else its own code.
inline HRESULT FalseIfNotImplemented(HRESULT step) { return step == E_NOTIMPL ? S_FALSE : step; }
