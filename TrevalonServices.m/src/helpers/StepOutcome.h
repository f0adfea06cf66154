// Keeps the code of a step and the last error behind it, while later steps leave errors of their own:
//
//   ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
//   const StepOutcome creation(part->CreateFunctionalBody(...));  // the host's last error is clean again
//   ...
//   return creation.PassUp();
#pragma once

#include "ZORLastError.h"

class StepOutcome {
 public:
  explicit StepOutcome(HRESULT code) : m_code(code) {
    if (code != S_OK) m_error = ZORLastError::Of(code);
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  }

  HRESULT GetCode() const { return m_code; }
  bool IsFailure() const { return Failed(m_code); }
  const ZORError* GetError() const { return m_error.Get(); }
  // Makes the error the last one again, and answers its code; without error, the code of the step.
  HRESULT PassUp() const { return m_error.PassUp(m_code); }

 private:
  HRESULT m_code;
  ZORLastError m_error;
};
