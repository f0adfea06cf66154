// Calls a function for each result to connect that a specification has for these operands, until a call
// fails:
//
//   return ForEachResult(*description, operands,
//                        [&](const ZORUnicodeString& operand, ZORBaseUnknown* frtc) {...});
//
// An operand without result is passed over. The answer is that of the last call, or S_OK without any.
#pragma once

#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecObject.h"

inline ZORISpecObject_var ResultFor(ZORIFunctionalSpecificationDescription& description,
                                    const ZORUnicodeString& operand) {
  ZORBaseUnknown_var frtc;
  const HRESULT code = description.GetFunctionalResultToConnect(operand, &frtc.Receive());
  return Succeeded(code) ? ZORISpecObject_var(frtc) : nullptr;
}

template <class Handle>
HRESULT ForEachResult(ZORIFunctionalSpecificationDescription& description,
                      const ZORListValZORUnicodeString& operands, Handle&& handle) {
  HRESULT code = S_OK;
  for (const ZORUnicodeString& operand : operands) {
    const ZORISpecObject_var frtc = ResultFor(description, operand);
    if (frtc) code = handle(operand, frtc);
    if (Failed(code)) break;
  }
  return code;
}
