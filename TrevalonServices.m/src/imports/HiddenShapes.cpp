/*
 * Sorts the contributions of an element into those shown here and those that only others see, then
 * adds the bodies of the hidden ones to a copied result. The constructor does the sorting,
 * TakeFrom collects a body from each copy, and JoinTo adds what was collected, so it has to come
 * last.
 */
#include "HiddenShapes.h"

#include "AddsItsShape.h"
#include "ShapesForOthers.h"
#include "SourceState.h"
#include "TrevalonBuildServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonGNServices.h"
#include "ZORFmSearch.h"
#include "ZORICFE.h"
#include "ZORIMfProcReport.h"
#include "ZORISpecObject.h"
#include "ZORTopData.h"

HiddenShapes::HiddenShapes(ZORBaseUnknown* element) {
  ZORListValZORISpecObject_var contributions;
  if (!ZORICFE_var(element) || Failed(TrevalonContributionServices::GetContributionList(
                                   element, contributions, nullptr, ZORFmSearch_Std))) {
    return;
  }
  ZORListValZORISpecObject_var all;
  for (const ZORISpecObject_var& contribution : contributions) {
    ZORISpecObject_var frtc, owner, result;
    unsigned int status = 0;
    TrevalonFRTCServices::GetFunctionalResultToConnect(contribution, &frtc.Receive(), status, FALSE,
                                                       &owner.Receive());
    if (!frtc) continue;
    const bool isShown = AddsItsShape(status);
    // The ghost flag is taken off before asking again: a contribution that adds its shape only
    // without that flag is hidden here, but there for others.
    if (AddsItsShape(Without(status, ZORFmFRTCStatus_IsGhost)) && !IsReplacedForOthers(owner))
      result = ResultForOthers(frtc);
    if (result) all.Append(result);
    if (result && !isShown) m_results.Append(result);
    // A shown contribution whose result for others is another one, or is missing, can't be put
    // right by adding shapes. The full list then replaces the hidden results below.
    m_areAll = m_areAll || (isShown && !(result == frtc));
  }
  if (m_areAll) m_results = all;
}

void HiddenShapes::TakeFrom(ZORBaseUnknown* frtc) {
  ZORBody_var shape;
  TrevalonGNServices::GetBody(frtc, shape);
  if (shape) m_shapes.push_back(shape);
}

HRESULT HiddenShapes::JoinTo(ZORBaseUnknown* frtc, ZORSoftwareConfiguration* configuration) const {
  if (m_shapes.empty()) return S_FALSE;
  const ZORIMfProcReport_var report(frtc);
  constexpr int OnItself = 0;
  const ZORListValZORBaseUnknown_var noInputs;
  if (!report || Failed(report->CreateReport(configuration, noInputs, ZORListValZORUnicodeString(), OnItself,
                                             nullptr))) {
    return E_FAIL;
  }
  ZORTopData data(configuration, report->GetJournal());
  ZORMfStoreProcReportType store = ZORMfStoreProcReportType_Default;
  ZORBody_var whole;
  TrevalonGNServices::GetBody(frtc, whole);
  HRESULT code = S_OK;
  for (const ZORBody_var& shape : m_shapes) {
    if (Failed(code)) break;
    // The outcome goes back into `whole`, so the shapes pile up: with A and B, the second pass
    // adds B to whole + A.
    code = TrevalonBuildServices::CreateBooleanOperation(frtc, &data, whole, shape,
                                                         ZORMbiBooleanOperationType_Add, 0, store, whole);
  }
  if (Succeeded(code)) return report->StoreReport(whole, store, OnItself);
  // After a failed operation the report is deleted instead of stored, and the caller gets the code
  // of that operation.
  report->DeleteReport();
  return code;
}
