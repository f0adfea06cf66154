// Hands errors on: to the designer, to the caller, to the host as last error, or to nobody.

#include <sstream>
#include <utility>

#include "TrevalonErrorObjServices.h"
#include "TrevalonErrorServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORError.h"
#include "ZORIFunctionalUIServices.h"
#include "ZORMbiErrorObjServices.h"
#include "ZORMbiErrorServices.h"
#include "ZORTrace.h"

namespace {

using Host = ZORMbiErrorServices;

ZORIFunctionalUIServices_var UIServices() {
  ZORIFunctionalUIServices_var services;
  ZORCreateZORIFunctionalUIServices(services.Receive());
  return services;
}

// Shows an error that was made only to be shown, and deletes it. When it can't be shown, it becomes the last
// error.
HRESULT ShowOrReturn(const char* file, int line, ZORError* error) {
  if (!error) return E_FAIL;
  const HRESULT shown = TrevalonErrorServices::ManageErrorPanel(file, line, error);
  if (Failed(shown)) return Host::ReturnError(file, line, error);
  error->Flush();
  return shown;
}

// Shows an error that was read from the host's last errors. These are cleared if the error could be shown.
HRESULT ShowLastError(const char* file, int line, ZORError* error) {
  const HRESULT shown = TrevalonErrorServices::ManageErrorPanel(file, line, error);
  Host::ReleaseError(file, line, error);
  if (Succeeded(shown)) Host::CleanLastError(file, line);
  return shown;
}

// Makes the caller's error the host's last one, and sets the caller's pointer to null. If the error had been
// read from the host's last errors, the reference from there is released.
HRESULT HandToLastErrors(const char* file, int line, ZORError*& error) {
  const bool isBorrowed = Host::IsFromLastError(error);
  const HRESULT code = Host::ReturnError(file, line, error);
  if (isBorrowed) Host::ReleaseError(file, line, error);
  error = nullptr;
  return code;
}

void TraceWay(const char* way, const char* file, int line, ZORError* error) {
  if (!Host::DebugErrorActif()) return;
  ZORUnicodeString fileText;
  ZORUnicodeString lineText;
  Host::GetFileInfo(file, line, fileText, lineText);
  std::ostringstream text;
  text << "--Info--" << way << error->IsA() << " (" << static_cast<void*>(error)
       << ") in file : " << fileText.GetText() << " , line :" << lineText.GetText() << " ["
       << ZOREFunctionalDebugServicesAdpt::DumpOBJ(error, 0).GetText() << "].";
  ZORTrace(ZORTraceKind::Information, text.str());
}

}  // namespace

HRESULT TrevalonErrorServices::ManageErrorPanel(const char* file, int line, ZORError* error) {
  if (!error) return E_FAIL;
  const ZORIFunctionalUIServices_var services = UIServices();
  return services ? services->ShowErrorPanel(file, line, error) : E_FAIL;
}

HRESULT TrevalonErrorServices::ManageErrorPanel(const char* file, int line, const ZORUnicodeString& text,
                                                const ZORErrorType& type) {
  const ZORIFunctionalUIServices_var services = UIServices();
  return services ? services->ShowTextPanel(file, line, text, type) : E_FAIL;
}

HRESULT TrevalonErrorServices::ManageErrorPanel(const char* file, int line, const HRESULT& code) {
  if (Succeeded(code) && code != S_FALSE) return E_FAIL;
  if (ZORError* const error = Host::GetLastError(file, line, code)) return ShowLastError(file, line, error);
  return ShowOrReturn(
      file, line,
      TrevalonErrorObjServices::NewError_Internal(file, line, "Error Not Found in Last error cache"));
}

HRESULT TrevalonErrorServices::ManageBasicErrorPanel(const char* file, int line,
                                                     const ZORUnicodeString& text) {
  return ShowOrReturn(file, line, TrevalonErrorObjServices::NewError_Internal(__FILE__, __LINE__, text));
}

HRESULT TrevalonErrorServices::ManageLastErrorPanel(const char* file, int line) {
  ZORError* error = Host::GetLastError(file, line, E_FAIL);
  if (!error) error = Host::GetLastError(file, line, S_FALSE);
  return error ? ShowLastError(file, line, error) : E_FAIL;
}

void TrevalonErrorServices::ManageReturnedBasicError(const char* file, int line, ZORError*& error,
                                                     ZORError** errorOut) {
  if (!error) return;
  if (!errorOut) {
    TraceWay(" Flush iopError ", file, line, error);
    std::exchange(error, nullptr)->Flush();
    return;
  }
  TraceWay(" Return iopError ", file, line, error);
  ZORError* const former = std::exchange(*errorOut, std::exchange(error, nullptr));
  if (former) former->Flush();
}

HRESULT TrevalonErrorServices::ManageReturnedError(const char* file, int line, HRESULT code, ZORError*& error,
                                                   ZORError** errorOut, ZORBoolean toLastError) {
  if (!error) return code;
  if (Succeeded(code)) return E_FAIL;  // an error can't come with a success
  if (!errorOut && toLastError) return HandToLastErrors(file, line, error);
  ManageReturnedBasicError(file, line, error, errorOut);
  return code;
}

HRESULT TrevalonErrorServices::ReturnError_Manage(const char* file, int line, const HRESULT& code,
                                                  ZORBaseUnknown* feature, ZORError*& error) {
  const bool isToldElsewhere = feature && Host::HasUpdateError(feature);
  if (isToldElsewhere || (Succeeded(code) && code != S_FALSE)) {
    Host::CleanLastError(file, line);
    return code;
  }
  const bool isBorrowed = Host::IsFromLastError(error);
  // The host's last error for this code stays: only the references to it are released.
  if (ZORError* last = Host::GetLastError(file, line, code)) {
    if (error == last) {
      if (isBorrowed) Host::ReleaseError(file, line, error);
      error = nullptr;
    }
    Host::ReleaseError(file, line, last);
    return E_FAIL;
  }
  if (error && !Host::DeletedErrorPointer(error)) {
    return HandToLastErrors(file, line, error);
  }
  if (code == S_FALSE) return S_FALSE;
  return Host::ReturnError(
      file, line,
      ZORMbiErrorObjServices::NewError_Internal(__FILE__, __LINE__, "*** Found in cache Error ***"));
}

HRESULT TrevalonErrorServices::ReturnError_Manage(const char* file, int line, const HRESULT& code) {
  ZORError* none = nullptr;
  return ReturnError_Manage(file, line, code, nullptr, none);
}
