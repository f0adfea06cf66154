// The session's listeners to links and to components that are redrawn. E_FAIL when the session has none.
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
  // Hands out the object that a listener tells of, when it is a functional import; else S_FALSE.
  static HRESULT GetFunctionalImportFromListenerSpecObject(ZORBaseUnknown* object, ZORISpecObject** import);
};
