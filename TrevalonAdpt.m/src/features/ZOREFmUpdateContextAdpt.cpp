/*
 * Passes the update transaction of a feature on to TrevalonUpdateDataCollectorServices. The state
 * lives here, in the transaction flag, the list of collector elements and the start information,
 * and goes along with the calls that need it. The information given to StartUpdateTransaction is
 * given again when the collector judges whether a modification suits a fast update. Elements still
 * in the list are removed when the object is destroyed.
 */
#include "ZOREFmUpdateContextAdpt.h"

#include "TrevalonUpdateDataCollectorServices.h"
#include "ZOREnvironment.h"
#include "ZORMbiTopoOperatorMode.h"
#include "ZORMbiUpdateDataCollector.h"

using Collector = TrevalonUpdateDataCollectorServices;

ZOREFmUpdateContextAdpt::~ZOREFmUpdateContextAdpt() {
  // Goes through the collector while the members still exist, and skips the call when the list is
  // empty.
  if (updateDataCollectorElems.Size()) RemoveListOfUpdateDataCollectorElem();
}

HRESULT ZOREFmUpdateContextAdpt::StartUpdateTransaction() {
  return Collector::StartUpdateTransaction(GetImpl(), inUpdateTransaction, updateDataCollectorElems,
                                           GetUpdateContextBehavior(), transactionStartInfo);
}

HRESULT ZOREFmUpdateContextAdpt::EndUpdateTransaction() {
  return Collector::EndUpdateTransaction(GetImpl(), inUpdateTransaction, updateDataCollectorElems);
}

HRESULT ZOREFmUpdateContextAdpt::EndUpdateTransactionWithError(ZORError* error) {
  return Collector::EndUpdateTransactionWithError(GetImpl(), inUpdateTransaction, updateDataCollectorElems,
                                                  error);
}

HRESULT ZOREFmUpdateContextAdpt::IsInUpdateTransaction(ZORBoolean& isIn) {
  // Only reads the flag; the methods here never assign it themselves but hand it to the collector.
  isIn = inUpdateTransaction;
  return S_OK;
}

HRESULT ZOREFmUpdateContextAdpt::IsModificationCandidateForFastUpdate(ZORBoolean& candidate,
                                                                      ZORUnicodeString* reason) {
  return Collector::IsModificationCandidateForFastUpdate(
      GetImpl(), inUpdateTransaction, updateDataCollectorElems, transactionStartInfo,
      ZORMbiTopoOperatorMode_FastRun, GetUpdateContextBehavior(), candidate, reason);
}

HRESULT ZOREFmUpdateContextAdpt::GetListOfUpdateContextElem(ZORListPtrZORFmUpdateContextElem&) {
  // The caller's list is left untouched. The collector elements come from
  // GetListOfUpdateDataCollectorElem instead.
  return E_NOTIMPL;
}

unsigned int ZOREFmUpdateContextAdpt::GetUpdateContextBehavior() {
  // ZORGetEnvValue answers 0 when the variable is defined.
  static const bool isForced = ZORGetEnvValue("FM_FORCE_UPDATECONTEXTBEHAVIOR") == 0;
  // The static is set on the first call and kept for the life of the process, so a later change of
  // the environment has no effect. With the variable defined, both flags are combined; otherwise
  // the behaviour is 0.
  return isForced ? ZORMbiUpdateDataCollector_KeepOldBody | ZORMbiUpdateDataCollector_Analyze_Basic : 0u;
}

HRESULT ZOREFmUpdateContextAdpt::InitWithProcReportInfos(ZORBaseUnknown* feature, unsigned int mode,
                                                         const ZORListValZORBaseUnknown_var& inputs) {
  return Collector::InitWithProcReportInfos(GetImpl(), inUpdateTransaction, updateDataCollectorElems,
                                            GetUpdateContextBehavior(), feature, mode, inputs);
}

HRESULT ZOREFmUpdateContextAdpt::GetListOfUpdateDataCollectorElem(
    ZORListPtrZORMbiUpdateDataCollectorElem& elements) {
  return Collector::GetListOfUpdateDataCollectorElem(GetImpl(), inUpdateTransaction, updateDataCollectorElems,
                                                     elements);
}

HRESULT ZOREFmUpdateContextAdpt::RemoveListOfUpdateDataCollectorElem() {
  return Collector::RemoveListOfUpdateDataCollectorElem(GetImpl(), inUpdateTransaction,
                                                        updateDataCollectorElems);
}
