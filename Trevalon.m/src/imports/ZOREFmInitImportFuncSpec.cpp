// Draws the node of an import in the tree again when the import hears that its source changes or is deleted.
#include "TrevalonBaseUIServices.h"
#include "TrevalonListenerServices.h"
#include "TrevalonMMLServices.h"
#include "ZOREFmInitFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORISpecObject.h"
#include "ZORNotification.h"

class ZOREFmInitImportFuncSpec : public ZORExtension<ZOREFmInitImportFuncSpec, ZOREFmInitFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORIFmInit::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT ChangeComponentState(ZORComponentState from, ZORComponentState to, void* context) override {
    if (to == ZORComponentState::Destroyed) RazInternalContext("ChangeComponentState_Destroyed");
    return ZOREFmInitFuncSpecAdpt::ChangeComponentState(from, to, context);
  }

  HRESULT InitInternalContext(const ZORUnicodeString&) override {
    AddSourceCallBack();
    return TrevalonListenerServices::RegisterObject_FMPLMComponentRedrawListener(GetImpl());
  }
  HRESULT RazInternalContext(const ZORUnicodeString&) override {
    RemoveSourceCallBack();
    return TrevalonListenerServices::UnregisterObject_FMPLMComponentRedrawListener(GetImpl());
  }

 private:
  ZORISpecObject_var GetSource() {
    ZORISpecObject_var source;
    if (GetImpl()) TrevalonMMLServices::GetSourceMML(GetImpl(), &source.Receive(), FALSE);
    return source;
  }

  // Subscribes to the changes and to the removal of the source, if the source can be reached.
  void AddSourceCallBack() {
    if (m_onDelete > 0 && m_onModify > 0) return;
    const ZORISpecObject_var source = GetSource();
    if (!source) return;
    const ZORCallbackMethod redraw(&ZOREFmInitImportFuncSpec::OnSourceChange);
    if (!m_onDelete) m_onDelete = TrevalonBaseUIServices::AddCallBackOnDeleteFeature(this, source, redraw);
    if (!m_onModify) m_onModify = TrevalonBaseUIServices::AddCallBackOnModifyFeature(this, source, redraw);
  }

  // Ends both subscriptions. The one call below removes all subscriptions that the import has at its source.
  // When the link was cut before, the source isn't found, and the subscriptions stay.
  void RemoveSourceCallBack() {
    const bool hears = m_onDelete || m_onModify;
    m_onDelete = m_onModify = 0;
    const ZORISpecObject_var source = hears ? GetSource() : nullptr;
    if (source) TrevalonBaseUIServices::RemoveCallBackOnDeleteFeature(this, source);
  }

  void OnSourceChange(const char*, void*, ZORNotification*, void*, int) {
    if (GetImpl()) TrevalonBaseUIServices::RedrawNode(GetImpl());
  }

  // Numbers of the subscriptions to the removal and to changes of the source, or 0. The subscriptions end by
  // themselves when the import or its source goes.
  int m_onDelete = 0;
  int m_onModify = 0;
};
ZOR_REGISTER_BOA(ZORIFmInit, ZOREFmInitImportFuncSpec)
