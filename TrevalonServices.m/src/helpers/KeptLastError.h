// Keeps the host's last error while steps may leave others behind. At the end of the block it is the last
// error again, if there was one.
#pragma once

#include "ZORLastError.h"

class KeptLastError {
 public:
  KeptLastError() = default;
  ~KeptLastError() { m_error.PassUp(); }
  KeptLastError(const KeptLastError&) = delete;
  KeptLastError& operator=(const KeptLastError&) = delete;

  // Forgets the error from before: the last error stays as the steps have left it.
  void Drop() { m_error = {}; }

 private:
  ZORLastError m_error = ZORLastError::Latest();
};
