#include "ZORIFunctionalUIServices.h"

#include "ZORError.h"
#include "ZORTrace.h"

namespace {

ZORTraceKind TraceKind(ZORErrorType type) {
  switch (type) {
    case ZORErrorTypeWarning:
      return ZORTraceKind::Warning;
    case ZORErrorTypeInformation:
      return ZORTraceKind::Information;
    default:
      return ZORTraceKind::Error;
  }
}

class SessionWithoutDisplay : public ZORIFunctionalUIServices {
 public:
  HRESULT ShowErrorPanel(const char* file, int line, ZORError* error) override {
    if (!error) return E_FAIL;
    return ShowTextPanel(file, line, error->GetNLSMessage(), error->GetInformationOnErrorType());
  }

  HRESULT ShowTextPanel(const char*, int, const ZORUnicodeString& text, ZORErrorType type) override {
    ZORTrace(TraceKind(type), text);
    return S_OK;
  }
};

}  // namespace

HRESULT ZORCreateZORIFunctionalUIServices(ZORIFunctionalUIServices*& services) {
  services = new SessionWithoutDisplay;
  return S_OK;
}
