#include "ZORIMbiUpdateDataCollectorServices.h"

#include <algorithm>

#include "UpdateDataCollection.h"
#include "ZORBuildRecord.h"
#include "ZORFeature.h"
#include "ZORMbiUpdateDataCollectorElem.h"

namespace {

using CollectedElements = ZORListPtrZORMbiUpdateDataCollectorElem;

class Services : public ZORIMbiUpdateDataCollectorServices {
 public:
  HRESULT StartUpdateTransaction(ZORBaseUnknown* context, ZORBoolean& open, CollectedElements& elements,
                                 const unsigned int& behavior, unsigned int& startValue) override {
    ZORFeature* const feature = ZORFeature::Behind(context);
    if (!feature) return E_FAIL;
    if (open) return S_FALSE;
    open = TRUE;
    startValue = static_cast<unsigned int>(feature->GetUpdateStamp());
    UpdateDataCollection(*feature, behavior, elements).AddChanges();
    return S_OK;
  }

  HRESULT EndUpdateTransaction(ZORBaseUnknown* context, ZORBoolean& open,
                               CollectedElements& elements) override {
    if (!open) return S_FALSE;
    open = FALSE;
    return RemoveListOfUpdateDataCollectorElem(context, open, elements);
  }

  HRESULT EndUpdateTransactionWithError(ZORBaseUnknown* context, ZORBoolean& open,
                                        CollectedElements& elements, ZORError*) override {
    return EndUpdateTransaction(context, open, elements);
  }

  HRESULT IsModificationCandidateForFastUpdate(ZORBaseUnknown* context, const ZORBoolean& open,
                                               const CollectedElements&, const unsigned int&,
                                               const unsigned int&, const unsigned int&,
                                               ZORBoolean& candidate, ZORUnicodeString* reason) override {
    ZORFeature* const feature = ZORFeature::Behind(context);
    const auto records = feature ? ZORBuildRecord::Of(*feature) : std::vector<const ZORBuildRecord*>();
    const char* obstacle = "";
    if (!open || records.empty()) {
      obstacle = "The former inputs are not known";
    } else if (!std::ranges::all_of(
                   records, [&](const ZORBuildRecord* record) { return record->HasSameInputs(*feature); })) {
      obstacle = "Inputs were added, removed or replaced";
    }
    candidate = *obstacle == 0;
    if (reason) *reason = obstacle;
    return S_OK;
  }

  HRESULT RemoveListOfUpdateDataCollectorElem(ZORBaseUnknown*, ZORBoolean&,
                                              CollectedElements& elements) override {
    for (const ZORMbiUpdateDataCollectorElem* element : elements) delete element;
    elements.RemoveAll();
    return S_OK;
  }

  HRESULT InitWithProcReportInfos(ZORBaseUnknown* context, ZORBoolean& open, CollectedElements& elements,
                                  const unsigned int& behavior, ZORBaseUnknown*, unsigned int,
                                  const ZORListValZORBaseUnknown_var& inputs) override {
    ZORFeature* const feature = ZORFeature::Behind(context);
    if (!feature) return E_FAIL;
    if (!open) return S_FALSE;
    UpdateDataCollection(*feature, behavior, elements).AddTheRest(inputs);
    return S_OK;
  }
};

}  // namespace

HRESULT ZORCreateZORIMbiUpdateDataCollectorServices(ZORIMbiUpdateDataCollectorServices*& services) {
  services = new Services;
  return S_OK;
}
