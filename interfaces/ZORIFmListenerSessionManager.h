// The listeners that a session has for imports: to the links with their sources, and to components that need
// to be drawn again. S_FALSE: nothing listens.
#pragma once

#include "ZORInterface.h"

class ZORIFmListenerSessionManager : public ZORInterface<ZORIFmListenerSessionManager> {
 public:
  virtual HRESULT InitListener_FMImportLinkListener() = 0;
  virtual HRESULT ResetListener_FMImportLinkListener() = 0;
  virtual HRESULT InitListener_FMPLMComponentRedrawListener() = 0;
  virtual HRESULT ResetListener_FMPLMComponentRedrawListener() = 0;
  virtual HRESULT RegisterObject_FMPLMComponentRedrawListener(ZORBaseUnknown* object) = 0;
  virtual HRESULT UnregisterObject_FMPLMComponentRedrawListener(ZORBaseUnknown* object) = 0;
};
using ZORIFmListenerSessionManager_var = ZORHandle<ZORIFmListenerSessionManager>;
