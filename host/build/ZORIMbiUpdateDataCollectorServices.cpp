/*
 * Opens, fills and closes the update transaction of a feature whose open flag and element list
 * belong to the caller. The implementing class has no fields, so everything it knows comes in with
 * each call or is read from the feature behind the context. Starting sets the flag and collects
 * changes, later calls may add the inputs of a report, and ending clears the flag and frees the
 * elements. Whether a fast update is possible is judged from the feature's build records, not from
 * the collected elements.
 */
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
  HRESULT StartUpdateTransaction(ZORBaseUnknown* context, ZORBoolean& isOpen, CollectedElements& elements,
                                 const unsigned int& behavior, unsigned int& startValue) override {
    ZORFeature* const feature = ZORFeature::Behind(context);
    if (!feature) return E_FAIL;
    // A second start leaves the flag, the list and startValue as the first one set them.
    if (isOpen) return S_FALSE;
    isOpen = TRUE;
    startValue = static_cast<unsigned int>(feature->GetUpdateStamp());
    UpdateDataCollection(*feature, behavior, elements).AddChanges();
    return S_OK;
  }

  HRESULT EndUpdateTransaction(ZORBaseUnknown* context, ZORBoolean& isOpen,
                               CollectedElements& elements) override {
    if (!isOpen) return S_FALSE;
    isOpen = FALSE;
    return RemoveListOfUpdateDataCollectorElem(context, isOpen, elements);
  }

  // The error is ignored: the elements are freed just as after a successful update.
  HRESULT EndUpdateTransactionWithError(ZORBaseUnknown* context, ZORBoolean& isOpen,
                                        CollectedElements& elements, ZORError*) override {
    return EndUpdateTransaction(context, isOpen, elements);
  }

  HRESULT IsModificationCandidateForFastUpdate(ZORBaseUnknown* context, const ZORBoolean& isOpen,
                                               const CollectedElements&, const unsigned int&,
                                               const unsigned int&, const unsigned int&,
                                               ZORBoolean& candidate, ZORUnicodeString* reason) override {
    ZORFeature* const feature = ZORFeature::Behind(context);
    const auto records = feature ? ZORBuildRecord::Of(*feature) : std::vector<const ZORBuildRecord*>();
    const char* obstacle = "";
    // Without this test for no records, all_of would be true for an empty list and make the
    // feature a candidate. It also covers a null feature, which yields no records, so the lambda
    // below never dereferences null.
    if (!isOpen || records.empty()) {
      // One differing record is enough to refuse: with two records of which one has the same
      // inputs, candidate becomes FALSE.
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
    // Deleting an element also deletes those it owns for an input handle. The list must be emptied
    // afterwards, or it would keep dangling pointers that a further call would delete again.
    for (const ZORMbiUpdateDataCollectorElem* element : elements) delete element;
    elements.RemoveAll();
    return S_OK;
  }

  HRESULT InitWithProcReportInfos(ZORBaseUnknown* context, ZORBoolean& isOpen, CollectedElements& elements,
                                  const unsigned int& behavior, ZORBaseUnknown*, unsigned int,
                                  const ZORListValZORBaseUnknown_var& inputs) override {
    ZORFeature* const feature = ZORFeature::Behind(context);
    if (!feature) return E_FAIL;
    if (!isOpen) return S_FALSE;
    UpdateDataCollection(*feature, behavior, elements).AddTheRest(inputs);
    return S_OK;
  }
};

}  // namespace

HRESULT ZORCreateZORIMbiUpdateDataCollectorServices(ZORIMbiUpdateDataCollectorServices*& services) {
  services = new Services;
  return S_OK;
}
