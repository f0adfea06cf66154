// Lets a session observe undo and redo. Call it through TrevalonObserverServices.
#pragma once

#include "ZORInterface.h"

class ZORIFmObserverSessionManager : public ZORInterface<ZORIFmObserverSessionManager> {
 public:
  // S_FALSE: there is nothing to observe.
  virtual HRESULT Init_UndoRedoObserver(ZORBaseUnknown* object) = 0;
  virtual HRESULT Reset_UndoRedoObserver() = 0;
};
using ZORIFmObserverSessionManager_var = ZORHandle<ZORIFmObserverSessionManager>;
