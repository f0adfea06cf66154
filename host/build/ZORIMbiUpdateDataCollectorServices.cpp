#include "ZORIMbiUpdateDataCollectorServices.h"

#include "ZORIMfScopeAccess.h"
#include "ZORMbiUpdateDataCollector.h"
#include "ZORMbiUpdateDataCollectorElem.h"

namespace {

using Elements = ZORListPtrZORMbiUpdateDataCollectorElem;

unsigned int KindOf(const ZORISpecObject_var& input) {
  const ZORIMfScopeAccess_var geometry(input);
  return geometry ? ZORMbiUpdateDataCollector_HasAScope | ZORMbiUpdateDataCollector_Geom : 0u;
}

class Services : public ZORIMbiUpdateDataCollectorServices {
 public:
  HRESULT StartUpdateTransaction(ZORBaseUnknown* context, ZORBoolean& open, Elements& elements,
                                 const unsigned int& behavior, unsigned int& startValue) override {
    const ZORISpecObject_var feature(context);
    const ZORISpecAttrAccess_var access(context);
    if (!feature || !access) return E_FAIL;
    if (open) return S_FALSE;
    open = TRUE;
    startValue = static_cast<unsigned int>(feature->GetUpdateStamp());
    ZORListValZORISpecAttrKey_var keys;
    access->ListAttrKeys(keys);
    for (const ZORISpecAttrKey_var& key : keys) {
      if (access->GetQuality(key) == sp_IN && access->IsValued(key)) Collect(access, key, behavior, elements);
    }
    return S_OK;
  }

  HRESULT EndUpdateTransaction(ZORBaseUnknown* context, ZORBoolean& open, Elements& elements) override {
    if (!open) return S_FALSE;
    open = FALSE;
    return RemoveListOfUpdateDataCollectorElem(context, open, elements);
  }

  HRESULT EndUpdateTransactionWithError(ZORBaseUnknown* context, ZORBoolean& open, Elements& elements,
                                        ZORError*) override {
    return EndUpdateTransaction(context, open, elements);
  }

  HRESULT IsModificationCandidateForFastUpdate(ZORBaseUnknown*, const ZORBoolean&, const Elements&,
                                               const unsigned int&, const unsigned int&, const unsigned int&,
                                               ZORBoolean& candidate, ZORUnicodeString* reason) override {
    candidate = FALSE;
    if (reason) *reason = "The former inputs are not known";
    return S_OK;
  }

  HRESULT RemoveListOfUpdateDataCollectorElem(ZORBaseUnknown*, ZORBoolean&, Elements& elements) override {
    for (const ZORMbiUpdateDataCollectorElem* element : elements) delete element;
    elements.RemoveAll();
    return S_OK;
  }

  HRESULT InitWithProcReportInfos(ZORBaseUnknown*, ZORBoolean& open, Elements& elements, const unsigned int&,
                                  ZORBaseUnknown*, unsigned int,
                                  const ZORListValZORBaseUnknown_var& inputs) override {
    if (!open) return E_FAIL;
    for (const ZORISpecObject_var input : inputs) {
      if (!input) continue;
      elements.Append(new ZORMbiUpdateDataCollectorElem(
          nullptr, nullptr, input, KindOf(input) | ZORMbiUpdateDataCollector_ProcReportInput));
    }
    return S_OK;
  }

 private:
  static void Collect(const ZORISpecAttrAccess_var& access, const ZORISpecAttrKey_var& key,
                      unsigned int behavior, Elements& elements) {
    const TCKind kind = key->GetType() == tk_list ? key->GetListType() : key->GetType();
    if (kind != tk_specobject && kind != tk_component) {
      if (behavior & ZORMbiUpdateDataCollector_Analyze_ParamAndRelation) {
        elements.Append(
            new ZORMbiUpdateDataCollectorElem(access, key, nullptr, ZORMbiUpdateDataCollector_Param));
      }
      return;
    }
    if (!(behavior &
          (ZORMbiUpdateDataCollector_Analyze_Basic | ZORMbiUpdateDataCollector_Analyze_UpdatedSpec))) {
      return;
    }
    const int size = key->GetType() == tk_list ? access->GetListSize(key) : 1;
    for (int position = 1; position <= size; ++position) {
      ZORISpecObject_var input;
      access->GetSpecObject(key, key->GetType() == tk_list ? position : 0, input.Receive());
      if (input) elements.Append(new ZORMbiUpdateDataCollectorElem(access, key, input, KindOf(input)));
    }
  }
};

}  // namespace

HRESULT ZORCreateZORIMbiUpdateDataCollectorServices(ZORIMbiUpdateDataCollectorServices*& services) {
  services = new Services;
  return S_OK;
}
