// Starts and resets the session's observer of undo and redo. The observer of this library does nothing.
#pragma once

#include "ZORHandle.h"

class ZORIFmObserverSessionManager;

class TrevalonObserverServices {
 public:
  // Both answer what the session's observer answers; E_FAIL when the session has none.
  static HRESULT Init_UndoRedoObserver(ZORBaseUnknown* object);
  static HRESULT Reset_UndoRedoObserver();

 private:
  static HRESULT GetObserverSessionManager(ZORIFmObserverSessionManager*& manager);
};
