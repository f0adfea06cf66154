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

// The same after a step that has failed. Only an error counts then, not a warning that the step left as well.
template <class Otherwise>
HRESULT ReturnReasonOr(Otherwise&& otherwise) {
  const auto reason = ZORLastError::Of(E_FAIL);
  return reason ? reason.PassUp() : otherwise();
}
