// What a step ended with, its code and the last error behind it, held while later steps leave theirs:
//
//   ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
//   const StepOutcome creation(part->CreateFunctionalBody(...));  // the host's last error is clean again
//   ...
//   return creation.PassUp();
#pragma once

#include "ZORError.h"
#include "ZORMbiErrorServices.h"

class StepOutcome {
 public:
  explicit StepOutcome(HRESULT code) : m_code(code) {
    if (code != S_OK) m_error = ZORMbiErrorServices::GetLastError(__FILE__, __LINE__, code);
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  }
  ~StepOutcome() {
    if (m_error) ZORMbiErrorServices::ReleaseError(__FILE__, __LINE__, m_error);
  }
  StepOutcome(const StepOutcome&) = delete;
  StepOutcome& operator=(const StepOutcome&) = delete;

  HRESULT GetCode() const { return m_code; }
  bool IsFailure() const { return Failed(m_code); }
  const ZORError* GetError() const { return m_error; }
  // Makes the error the last one again, and answers its code; without error, the code of the step.
  HRESULT PassUp() const {
    return m_error ? ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, m_error) : m_code;
  }

 private:
  HRESULT m_code;
  ZORError* m_error = nullptr;
};
