#include "UpdateInTransaction.h"

#include "Says.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonUpdateDataCollectorServices.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdateCycle.h"
#include "ZORSpecCycleError.h"

using Collector = TrevalonUpdateDataCollectorServices;

// S_FALSE counts as opened, too: a feature that keeps no transaction may have started a conditional report,
// which must be ended.
UpdateTransaction::UpdateTransaction(ZORBaseUnknown* feature) : m_feature(feature) {
  if (!Says(&Collector::IsInUpdateTransaction, feature)) {
    m_opened = Collector::StartUpdateTransaction(feature);
    m_isOpen = Succeeded(m_opened);
  }
  ZORMbiErrorServices::RazUpdateError(feature);
}

UpdateTransaction::~UpdateTransaction() {
  if (m_isOpen) Collector::EndUpdateTransaction(m_feature);
}

void UpdateTransaction::Close() {
  const bool wasOpen = std::exchange(m_isOpen, false);
  const HRESULT closed = wasOpen ? Collector::EndUpdateTransaction(m_feature) : S_OK;
  if (Succeeded(m_opened) && Succeeded(closed)) return;
  ZORError::Throw(TrevalonErrorObjServices::NewError_0092_ErrorInUpdateContextManagement(__FILE__, __LINE__,
                                                                                         m_feature, ""),
                  __FILE__, __LINE__);
}

void UpdateTransaction::CloseWith(ZORError* caught) {
  if (std::exchange(m_isOpen, false)) Collector::EndUpdateTransactionWithError(m_feature, caught);
}

void RaiseUpdateError(ZORBaseUnknown* feature, ZORError* caught) {
  const auto* const cycle = dynamic_cast<ZORSpecCycleError*>(caught);
  // The error of a cycle passes through all its features. Where the cycle closes, an update error that names
  // them takes its place.
  if (!cycle || !cycle->IsLooped()) ZORError::Throw(caught, __FILE__, __LINE__);
  ZORError* const named = ZORMbiErrorServices::CreateUpdateCycleError(feature, cycle->GetCycle());
  caught->Flush();
  ZORError::Throw(named, __FILE__, __LINE__);
}

void RaiseSharedUpdateError(ZORBaseUnknown* feature, ZORError* caught) {
  if (dynamic_cast<ZORSpecCycleError*>(caught)) RaiseUpdateError(feature, caught);
  const bool closesCycle = dynamic_cast<ZORMfErrUpdateCycle*>(caught) != nullptr;
  ZORError* const better = ZORMbiErrorServices::ManageUpdateError(
      feature, caught, closesCycle ? ZORMbiUpdateErrorType_Cycle : ZORMbiUpdateErrorType_Update);
  if (better) caught->Flush();
  ZORError* const raised = better ? better : caught;
  // Combining shapes of the element that are late show the error, too, with their results and bodies.
  TrevalonErrorServices::SetDupliUpdateErrorOnFuncElem(feature, raised);
  ZORError::Throw(raised, __FILE__, __LINE__);
}

void RaiseAsUpdateError(ZORBaseUnknown* feature, ZORError* error) {
  if (!error) return;
  ZORError* const updateError = TrevalonErrorServices::CreateUpdateError(
      feature, error, ZORMbiErrorMngtType_New, nullptr, nullptr, FALSE);
  error->Flush();
  if (updateError) ZORError::Throw(updateError, __FILE__, __LINE__);
}
