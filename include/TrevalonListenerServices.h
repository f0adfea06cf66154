// Forwards to the ZORIFmListenerSessionManager of the session, which starts and ends what the session listens
// to for imports. The library's own manager listens to nothing, and answers S_FALSE. E_FAIL when the session
// has no manager.
#pragma once

#include "ZORBaseUnknown.h"

class ZORISpecObject;

class TrevalonListenerServices {
 public:
  static HRESULT InitListener_FMImportLinkListener();
  static HRESULT ResetListener_FMImportLinkListener();
  static HRESULT InitListener_FMPLMComponentRedrawListener();
  static HRESULT ResetListener_FMPLMComponentRedrawListener();
  static HRESULT RegisterObject_FMPLMComponentRedrawListener(ZORBaseUnknown* object);
  static HRESULT UnregisterObject_FMPLMComponentRedrawListener(ZORBaseUnknown* object);
  // `object` is what a listener has reported. If it answers ZORIFmImportMngt, it is handed out as `import`;
  // else S_FALSE.
  static HRESULT GetFunctionalImportFromListenerSpecObject(ZORBaseUnknown* object, ZORISpecObject** import);
};
