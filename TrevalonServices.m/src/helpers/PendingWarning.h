// The latest warning of an operation with several steps, to be told once all of them went well:
//
//   PendingWarning warning;
//   if (Failed(warning.After([&] { return CreateData(...); }))) return E_FAIL;
//   ...
//   return warning.PassUp();
#pragma once

#include "ZORLastError.h"

class PendingWarning {
 public:
  // Clears the last error, then runs the step and answers its code.
  template <class Step>
  HRESULT After(Step&& step) {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    const HRESULT code = step();
    if (code == S_FALSE) Take(code);
    return code;
  }
  // Runs a step that the operation can do without: if it fails, its error counts as a warning.
  template <class Step>
  void AfterOptional(Step&& step) {
    if (Failed(After(step)) && Take(E_FAIL)) m_warning->SetReturnCode(S_FALSE);
  }
  // Makes the warning the host's last error again, and answers its code; S_OK when there was no warning.
  HRESULT PassUp() const {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    return m_warning.PassUp(S_OK);
  }

 private:
  // Remembers the last error as warning; false when there is none of that code.
  bool Take(HRESULT code) {
    auto latest = ZORLastError::Of(code);
    if (!latest) return false;
    m_warning = std::move(latest);
    return true;
  }

  ZORLastError m_warning;
};
