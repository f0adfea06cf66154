// Hands a call to the services of the interactive frame, which are made anew for each call:
//
//   return TellFrame(&ZORIFunctionalUIServices::RedrawNode, feature);
#pragma once

#include "ZORIFunctionalUIServices.h"

// Where the interactive frame has no services, the answer is E_FAIL. Operations that return a count answer
// E_FAIL, too, as HRESULT is a plain integer. A result of any other type is empty then.
template <class Result, class... Parameters, class... Arguments>
Result TellFrame(Result (ZORIFunctionalUIServices::*operation)(Parameters...), Arguments&&... arguments) {
  ZORIFunctionalUIServices_var services;
  if (Succeeded(ZORCreateZORIFunctionalUIServices(services.Receive())) && services)
    return (*services.*operation)(arguments...);
  if constexpr (std::is_same_v<Result, HRESULT>) return E_FAIL;
  return {};
}
