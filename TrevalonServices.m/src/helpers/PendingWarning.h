// The latest warning of an operation with several steps, to be told once all of them went well:
//
//   PendingWarning warning;
//   if (Failed(warning.After([&] { return CreateData(...); }))) return E_FAIL;
//   ...
//   return warning.PassUp();
#pragma once

#include "ZORError.h"
#include "ZORMbiErrorServices.h"

class PendingWarning {
 public:
  PendingWarning() = default;
  ~PendingWarning() { Drop(); }
  PendingWarning(const PendingWarning&) = delete;
  PendingWarning& operator=(const PendingWarning&) = delete;

  // Runs the step with no last error left from before, and answers its code.
  template <class Step>
  HRESULT After(Step&& step) {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    const HRESULT code = step();
    if (code == S_FALSE) Take(code);
    return code;
  }
  // The same for a step that the operation can do without: its failure is a warning, too.
  template <class Step>
  void AfterOptional(Step&& step) {
    if (Failed(After(step)) && Take(E_FAIL)) m_warning->SetReturnCode(S_FALSE);
  }
  // Makes the warning the last one again, and answers its code; S_OK without any.
  HRESULT PassUp() const {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    return m_warning ? ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, m_warning) : S_OK;
  }

 private:
  // Whether an error tells more than the code.
  bool Take(HRESULT code) {
    ZORError* const latest = ZORMbiErrorServices::GetLastError(__FILE__, __LINE__, code);
    if (!latest) return false;
    Drop();
    m_warning = latest;
    return true;
  }
  void Drop() {
    if (m_warning) ZORMbiErrorServices::ReleaseError(__FILE__, __LINE__, m_warning);
  }

  ZORError* m_warning = nullptr;
};
