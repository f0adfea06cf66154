// Starts and ends what a session listens to for imports: changes of the links to their sources, and
// components that must be drawn again. The library's own class listens to nothing, and answers S_FALSE:
// imports subscribe to their sources themselves.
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
