#include "ZOREMbiUpdateDataCollectorAdpt.h"

#include "ZORIMbiUpdateDataCollectorServices.h"
#include "ZORMbiTopoOperatorMode.h"

namespace {

ZORIMbiUpdateDataCollectorServices_var CollectorServices() {
  ZORIMbiUpdateDataCollectorServices_var services;
  ZORCreateZORIMbiUpdateDataCollectorServices(services.Receive());
  return services;
}

}  // namespace

ZOREMbiUpdateDataCollectorAdpt::~ZOREMbiUpdateDataCollectorAdpt() {
  if (m_elements.Size())
    CollectorServices()->RemoveListOfUpdateDataCollectorElem(nullptr, m_open, m_elements);
}

// When the behaviour is 0, nothing is collected: the transaction is only marked as open.
HRESULT ZOREMbiUpdateDataCollectorAdpt::StartUpdateTransaction() {
  if (m_open) return S_FALSE;
  const unsigned int behavior = GetUpdateDataCollectorBehavior();
  if (behavior)
    return CollectorServices()->StartUpdateTransaction(GetImpl(), m_open, m_elements, behavior, m_startValue);
  m_open = TRUE;
  return S_OK;
}

HRESULT ZOREMbiUpdateDataCollectorAdpt::EndUpdateTransaction() {
  if (!m_open) return S_FALSE;
  if (m_elements.Size()) return CollectorServices()->EndUpdateTransaction(GetImpl(), m_open, m_elements);
  m_open = FALSE;
  return S_OK;
}

HRESULT ZOREMbiUpdateDataCollectorAdpt::EndUpdateTransactionWithError(ZORError*) {
  return EndUpdateTransaction();
}

HRESULT ZOREMbiUpdateDataCollectorAdpt::GetListOfUpdateDataCollectorElem(
    ZORListPtrZORMbiUpdateDataCollectorElem& elements) {
  if (!m_open) return E_FAIL;
  for (ZORMbiUpdateDataCollectorElem* element : m_elements) elements.Append(element);
  return S_OK;
}

HRESULT ZOREMbiUpdateDataCollectorAdpt::InitWithProcReportInfos(ZORBaseUnknown* feature,
                                                                unsigned int operatorMode,
                                                                const ZORListValZORBaseUnknown_var& inputs) {
  const unsigned int behavior = GetUpdateDataCollectorBehavior();
  if (!behavior) return S_FALSE;
  return CollectorServices()->InitWithProcReportInfos(GetImpl(), m_open, m_elements, behavior, feature,
                                                      operatorMode, inputs);
}

HRESULT ZOREMbiUpdateDataCollectorAdpt::IsInUpdateTransaction(ZORBoolean& open) {
  open = m_open;
  return S_OK;
}

HRESULT ZOREMbiUpdateDataCollectorAdpt::IsModificationCandidateForFastUpdate(ZORBoolean& candidate,
                                                                             ZORUnicodeString* reason) {
  return CollectorServices()->IsModificationCandidateForFastUpdate(
      GetImpl(), m_open, m_elements, m_startValue, ZORMbiTopoOperatorMode_FastRun,
      GetUpdateDataCollectorBehavior(), candidate, reason);
}
