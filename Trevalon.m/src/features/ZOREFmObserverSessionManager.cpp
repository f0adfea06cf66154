// The library has nothing to do when the designer undoes or redoes a change.
#include "ZORExtension.h"
#include "ZORIFmObserverSessionManager.h"

class ZOREFmObserverSessionManager
    : public ZORExtension<ZOREFmObserverSessionManager, ZORIFmObserverSessionManager> {
 public:
  static constexpr ZORClassInfo Info{2, ZORIFmObserverSessionManager::MetaObject, {"ZORSession"}};

  HRESULT Init_UndoRedoObserver(ZORBaseUnknown*) override { return S_FALSE; }
  HRESULT Reset_UndoRedoObserver() override { return S_FALSE; }

  ZORBoolean IsNull() const override { return FALSE; }
  HRESULT ChangeComponentState(ZORComponentState from, ZORComponentState to, void* context) override {
    if (to == ZORComponentState::Destroyed) Reset_UndoRedoObserver();
    return ZORBaseUnknown::ChangeComponentState(from, to, context);
  }
};

ZOR_REGISTER_BOA(ZORIFmObserverSessionManager, ZOREFmObserverSessionManager)
