// The interactive frame as the library sees it: what it shows to the designer.
#pragma once

#include "ZORErrorType.h"
#include "ZORInterface.h"

class ZORError;
class ZORUnicodeString;

class ZORIFunctionalUIServices : public ZORInterface<ZORIFunctionalUIServices> {
 public:
  // The caller keeps the error.
  virtual HRESULT ShowErrorPanel(const char* file, int line, ZORError* error) = 0;
  virtual HRESULT ShowTextPanel(const char* file, int line, const ZORUnicodeString& text,
                                ZORErrorType type) = 0;
};
using ZORIFunctionalUIServices_var = ZORHandle<ZORIFunctionalUIServices>;

// Called before each use. Without display the panels go to the trace.
HRESULT ZORCreateZORIFunctionalUIServices(ZORIFunctionalUIServices*& services);
