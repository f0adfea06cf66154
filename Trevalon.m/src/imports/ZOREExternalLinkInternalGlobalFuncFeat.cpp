// Links of features inside an import, each of which stands for a global specification of the source.
#include "SynchronizeInternalImport.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonMMLServices.h"
#include "ZORExtension.h"
#include "ZORIActivate.h"
#include "ZORIActivateInternal.h"
#include "ZORIBreak.h"
#include "ZORIExternalLink.h"
#include "ZORILinkableObject.h"
#include "ZORISpecObject.h"
#include "ZORISynchronize.h"

class ZOREExternalLinkInternalGlobalFuncFeat
    : public ZORExtension<ZOREExternalLinkInternalGlobalFuncFeat, ZORIActivate, ZORIActivateInternal,
                          ZORIBreak, ZORIExternalLink, ZORISynchronize> {
 public:
  static constexpr ZORClassInfo Info{3, ZORBaseUnknown::MetaObject, {"InternalGlobalFuncFeat"}};

  // --- Where the link leads
  HRESULT GetFather(ZORBaseUnknown*& father) override {
    father = nullptr;
    const ZORISpecObject_var feature(GetImpl());
    ZORISpecObject_var holder;
    if (feature) feature->GetFather(holder.Receive());
    return HandOutAs(holder, father);
  }
  HRESULT GetLinkType(ZORUnicodeString& type) override {
    type = "CCP";
    ZORBaseUnknown_var source;
    return Succeeded(GetPointedElement(source.Receive(), FALSE)) ? S_OK : E_FAIL;
  }
  HRESULT GetPointedElement(ZORBaseUnknown*& element, ZORBoolean load) override {
    element = nullptr;
    ZORISpecObject_var source;
    TrevalonMMLServices::GetSourceMML(this, &source.Receive(), load);
    if (source && load) TrevalonBaseUIServices::SendModifyLinkNotification(this);
    return HandOutAs(source, element);
  }
  HRESULT GetPointingElement(ZORBaseUnknown*& element) override {
    return HandOutAs(ZORBaseUnknown_var(GetImpl()), element);
  }
  HRESULT Edit() override { return S_OK; }
  HRESULT GetLink(_SEQUENCE_octet& link) override {
    constexpr int asBytes = 3;
    ZORBaseUnknown_var source;
    GetPointedElement(source.Receive(), FALSE);
    // While the source isn't open, the stored link tells where it is.
    if (!source) {
      TrevalonMMLServices::GetSourceModelLinkMML(this, link);
    } else if (const ZORILinkableObject_var linkable(source); linkable) {
      linkable->GetLink(asBytes, link);
    }
    return link.length() ? S_OK : E_FAIL;
  }
  HRESULT GetProperty(int& value) override {
    // The tree doesn't mark the link.
    value = 0;
    return S_OK;
  }
  HRESULT GetSourceExternalLink(ZORIExternalLink*& link) override {
    link = nullptr;
    return E_FAIL;
  }

  // --- Whether the link is active
  HRESULT ActivateStatus(int& status) override {
    ZORBoolean active = FALSE;
    // 1: the link is switched off; 0: it isn't.
    status = Succeeded(TrevalonMMLServices::GetActivityStatusMML(this, active)) && !active ? 1 : 0;
    return S_OK;
  }
  HRESULT Activate() override { return Switch(TRUE); }
  HRESULT Deactivate() override { return Switch(FALSE); }

  HRESULT BreakStatus(int& status) override {
    // 1: there is a link to cut; 2: there is none.
    status = TrevalonImportInterfaceServices::IsImportIGFF(this) ? 1 : 2;
    return S_OK;
  }
  HRESULT Break() override { return TrevalonImportInterfaceServices::BreakLink(this); }

  HRESULT SynchronizeStatus(int& status) override {
    // 2: unknown; 1: the result is in step with its source; 0: it isn't.
    status = 2;
    ZORBoolean synchronized = FALSE;
    const HRESULT code = TrevalonImportInterfaceServices::IsResultSynchronizedIGFF(this, synchronized);
    if (Succeeded(code)) status = synchronized ? 1 : 0;
    return code;
  }
  HRESULT Synchronize() override { return SynchronizeInternalImport(this); }
  HRESULT GetTimeStamp(ZORTime& time) override {
    const ZORISpecObject_var feature(GetImpl());
    if (!feature) return E_FAIL;
    time = feature->GetTimeStamp();
    return S_OK;
  }

 private:
  template <class T>
  static HRESULT HandOutAs(const ZORHandle<T>& object, ZORBaseUnknown*& result) {
    ZORBaseUnknown_var found(object);
    return HandOut(found, result) == S_OK ? S_OK : E_FAIL;
  }
  HRESULT Switch(ZORBoolean active) {
    return Failed(TrevalonMMLServices::SwapActivityMML(this, active)) ? E_FAIL : S_OK;
  }
};
ZOR_REGISTER_TIE(ZORIActivate, ZOREExternalLinkInternalGlobalFuncFeat)
ZOR_REGISTER_TIE(ZORIActivateInternal, ZOREExternalLinkInternalGlobalFuncFeat)
ZOR_REGISTER_TIE(ZORIBreak, ZOREExternalLinkInternalGlobalFuncFeat)
ZOR_REGISTER_TIE(ZORIExternalLink, ZOREExternalLinkInternalGlobalFuncFeat)
ZOR_REGISTER_TIE(ZORISynchronize, ZOREExternalLinkInternalGlobalFuncFeat)
