// While it lives, steps may leave last errors behind: afterwards the host's last error is the one from
// before, if there was one.
#pragma once

#include "ZORError.h"
#include "ZORMbiErrorServices.h"

class KeptLastError {
 public:
  KeptLastError() : m_error(ZORMbiErrorServices::GetLastError(__FILE__, __LINE__)) {}
  ~KeptLastError() {
    if (!m_error) return;
    ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, m_error);
    Drop();
  }
  KeptLastError(const KeptLastError&) = delete;
  KeptLastError& operator=(const KeptLastError&) = delete;

  // What a step has left behind counts after all.
  void Drop() {
    if (m_error) ZORMbiErrorServices::ReleaseError(__FILE__, __LINE__, m_error);
    m_error = nullptr;
  }

 private:
  ZORError* m_error;
};
