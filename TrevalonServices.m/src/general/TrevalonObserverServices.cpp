#include "TrevalonObserverServices.h"

#include "TrevalonDocumentServices.h"
#include "ZORIFmObserverSessionManager.h"
#include "ZORSession.h"

HRESULT TrevalonObserverServices::GetObserverSessionManager(ZORIFmObserverSessionManager*& manager) {
  manager = nullptr;
  ZORSession* session = nullptr;
  if (Failed(TrevalonDocumentServices::GetPtrSession(session)) || !session) return E_FAIL;
  ZORIFmObserverSessionManager_var found(session);
  return found ? HandOut(found, manager) : E_FAIL;
}

HRESULT TrevalonObserverServices::Init_UndoRedoObserver(ZORBaseUnknown* object) {
  ZORIFmObserverSessionManager_var manager;
  if (Failed(GetObserverSessionManager(manager.Receive()))) return E_FAIL;
  return manager->Init_UndoRedoObserver(object);
}

HRESULT TrevalonObserverServices::Reset_UndoRedoObserver() {
  ZORIFmObserverSessionManager_var manager;
  if (Failed(GetObserverSessionManager(manager.Receive()))) return E_FAIL;
  return manager->Reset_UndoRedoObserver();
}
