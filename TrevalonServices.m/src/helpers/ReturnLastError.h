// Ends an operation with the error that a step has left behind, so that the designer reads the cause:
//
//   return ReturnLastErrorOr([&] { return ReturnNewError(&Errors::NewError_0038_..., ...); });
#pragma once

#include "ZORError.h"
#include "ZORMbiErrorServices.h"

// The code of the host's last error, which stays the last one; without any, what `otherwise` returns.
template <class Otherwise>
HRESULT ReturnLastErrorOr(Otherwise&& otherwise) {
  ZORError* last = ZORMbiErrorServices::GetLastError(__FILE__, __LINE__);
  if (!last) return otherwise();
  const HRESULT code = ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, last);
  ZORMbiErrorServices::ReleaseError(__FILE__, __LINE__, last);
  return code;
}
