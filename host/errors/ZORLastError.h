// Holds the host's last error while later steps leave errors of their own, and releases it by itself:
//
//   if (const auto cause = ZORLastError::Take(code)) text.Append(cause->GetNLSMessage());
#pragma once

#include <utility>

#include "ZORError.h"
#include "ZORMbiErrorServices.h"

class ZORLastError {
 public:
  ZORLastError() = default;
  // Takes over a reference from ZORMbiErrorServices::GetLastError.
  explicit ZORLastError(ZORError* received) : m_error(received) {}
  ZORLastError(ZORLastError&& other) noexcept : m_error(std::exchange(other.m_error, nullptr)) {}
  ZORLastError& operator=(ZORLastError other) {
    std::swap(m_error, other.m_error);
    return *this;
  }
  ~ZORLastError() {
    if (m_error) ZORMbiErrorServices::ReleaseError(__FILE__, __LINE__, m_error);
  }

  // Holds the last failure or, with S_FALSE, the last warning; `Latest` holds the later of the two. Empty
  // when there is none. The error also stays the host's last one.
  static ZORLastError Of(HRESULT code) {
    return ZORLastError(ZORMbiErrorServices::GetLastError(__FILE__, __LINE__, code));
  }
  static ZORLastError Latest() { return ZORLastError(ZORMbiErrorServices::GetLastError(__FILE__, __LINE__)); }
  // Like `Of`. But when it finds an error, the host forgets both its last failure and its last warning.
  static ZORLastError Take(HRESULT code) {
    ZORLastError taken = Of(code);
    if (taken) ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    return taken;
  }

  explicit operator bool() const { return m_error; }
  ZORError* Get() const { return m_error; }
  ZORError* operator->() const { return m_error; }
  // Hands the error over to the caller, who owns it then and can raise it or hand it out.
  ZORError* Detach() {
    ZORError* const owned = m_error;
    if (owned) owned->AddRef();
    *this = {};
    return owned;
  }
  // Makes the held error the last one again, and answers its code; without error, the given code.
  HRESULT PassUp(HRESULT otherwise = E_FAIL) const {
    return m_error ? ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, m_error) : otherwise;
  }

 private:
  ZORError* m_error = nullptr;
};
