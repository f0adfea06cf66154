// The session needs no listeners: imports subscribe to their sources themselves.
#include "ZORExtension.h"
#include "ZORIFmListenerSessionManager.h"

class ZOREFmListenerSessionManager
    : public ZORExtension<ZOREFmListenerSessionManager, ZORIFmListenerSessionManager> {
 public:
  static constexpr ZORClassInfo Info{2, ZORIFmListenerSessionManager::MetaObject, {"ZORSession"}};

  HRESULT InitListener_FMImportLinkListener() override { return S_FALSE; }
  HRESULT ResetListener_FMImportLinkListener() override { return S_FALSE; }
  HRESULT InitListener_FMPLMComponentRedrawListener() override { return S_FALSE; }
  HRESULT ResetListener_FMPLMComponentRedrawListener() override { return S_FALSE; }
  HRESULT RegisterObject_FMPLMComponentRedrawListener(ZORBaseUnknown*) override { return S_FALSE; }
  HRESULT UnregisterObject_FMPLMComponentRedrawListener(ZORBaseUnknown*) override { return S_FALSE; }

  ZORBoolean IsNull() const override { return m_closed; }
  HRESULT ChangeComponentState(ZORComponentState from, ZORComponentState to, void* context) override {
    if (to == ZORComponentState::Destroyed) {
      m_closed = TRUE;
      ResetListener_FMImportLinkListener();
      ResetListener_FMPLMComponentRedrawListener();
    }
    return ZORBaseUnknown::ChangeComponentState(from, to, context);
  }

 private:
  ZORBoolean m_closed = FALSE;
};

ZOR_REGISTER_BOA(ZORIFmListenerSessionManager, ZOREFmListenerSessionManager)
