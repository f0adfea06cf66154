// Ends an operation with the error that a step has left behind, so that the designer reads the cause:
//
//   return ReturnLastErrorOr([&] { return ReturnNewError(&Errors::NewError_0038_..., ...); });
#pragma once

#include "ZORLastError.h"

// Returns the code of the host's last error, which stays the last one. When there is no last error, calls
// `otherwise` and returns its code.
template <class Otherwise>
HRESULT ReturnLastErrorOr(Otherwise&& otherwise) {
  const auto last = ZORLastError::Latest();
  return last ? last.PassUp() : otherwise();
}

// For use after a step that has failed: returns the code of the error that it left as last error. When it
// left none, or only a warning, calls `otherwise` and returns its code.
template <class Otherwise>
HRESULT ReturnReasonOr(Otherwise&& otherwise) {
  const auto reason = ZORLastError::Of(E_FAIL);
  return reason ? reason.PassUp() : otherwise();
}
