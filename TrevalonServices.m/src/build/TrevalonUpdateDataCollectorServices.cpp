#include "TrevalonUpdateDataCollectorServices.h"

#include "ArgumentError.h"
#include "HostFrame.h"
#include "ZORIFmConditionalReportMngt.h"
#include "ZORIFmUpdateContext.h"
#include "ZORIMbiUpdateDataCollector.h"
#include "ZORIMbiUpdateDataCollectorServices.h"

namespace {

using CollectedElements = ZORListPtrZORMbiUpdateDataCollectorElem;

// Asks the keeper of the feature's transaction: the host's collector or, without one, the update context.
// S_FALSE for a feature with neither.
template <class Question>
HRESULT AskKeeper(ZORBaseUnknown* feature, Question&& question) {
  if (const ZORIMbiUpdateDataCollector_var collector(feature); collector) return question(*collector);
  const ZORIFmUpdateContext_var context(feature);
  return context ? question(*context) : S_FALSE;
}

// Whether the keeper of a transaction must be called to open or close it. The host's collector must always be
// called, as it checks by itself whether the transaction is open. An update context is called only when there
// is something to change; otherwise `result` is the answer.
bool HasToChange(ZORIMbiUpdateDataCollector&, bool, HRESULT&) { return true; }
bool HasToChange(ZORIFmUpdateContext& context, bool toOpen, HRESULT& result) {
  ZORBoolean open = FALSE;
  result = Failed(context.IsInUpdateTransaction(open)) ? E_FAIL : S_FALSE;
  return result == S_FALSE && (open == FALSE) == toOpen;
}

template <class Change>
HRESULT ChangeTransaction(ZORBaseUnknown* feature, bool toOpen, Change&& change) {
  return AskKeeper(feature, [&](auto& keeper) {
    HRESULT result = S_FALSE;
    if (HasToChange(keeper, toOpen, result)) result = change(keeper);
    return Failed(result) ? E_FAIL : result;
  });
}

// Ends a transaction that was just started, unless Keep() was called. So no transaction stays open when the
// conditional report, which is started after it, fails to start.
class OpenedTransaction {
 public:
  explicit OpenedTransaction(ZORBaseUnknown* feature) : m_feature(feature) {}
  ~OpenedTransaction() {
    if (!m_feature) return;
    InHostFrame([&] {
      return ChangeTransaction(m_feature, false, [](auto& keeper) { return keeper.EndUpdateTransaction(); });
    });
  }
  OpenedTransaction(const OpenedTransaction&) = delete;
  OpenedTransaction& operator=(const OpenedTransaction&) = delete;
  void Keep() { m_feature = nullptr; }

 private:
  ZORBaseUnknown* m_feature;
};

// Ends the transaction and the conditional report, each of them also when the other one answers a failure.
template <class EndTransaction, class EndReport>
HRESULT EndTransactionAndReport(ZORBaseUnknown* feature, EndTransaction&& endTransaction,
                                EndReport&& endReport) {
  if (!feature) return ArgumentError();
  const HRESULT ended = ChangeTransaction(feature, false, endTransaction);
  const ZORIFmConditionalReportMngt_var report(feature);
  return report && Failed(endReport(*report)) ? E_FAIL : ended;
}

// Calls an operation of the host's collector services, which works on the state that the caller holds.
template <class Operation, class... Arguments>
HRESULT Forward(Operation operation, Arguments&&... arguments) {
  ZORIMbiUpdateDataCollectorServices_var services;
  if (Failed(ZORCreateZORIMbiUpdateDataCollectorServices(services.Receive())) || !services) return E_FAIL;
  return ((*services).*operation)(arguments...);
}

}  // namespace

HRESULT TrevalonUpdateDataCollectorServices::StartUpdateTransaction(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  ZORBoolean wasOpen = FALSE;
  if (Failed(IsInUpdateTransaction(feature, wasOpen))) return E_FAIL;
  OpenedTransaction opened(wasOpen ? nullptr : feature);
  const HRESULT started =
      ChangeTransaction(feature, true, [](auto& keeper) { return keeper.StartUpdateTransaction(); });
  if (Failed(started)) return E_FAIL;
  const ZORIFmConditionalReportMngt_var report(feature);
  if (report && Failed(report->StartConditionalReportManager())) return E_FAIL;
  opened.Keep();
  return started;
}

HRESULT TrevalonUpdateDataCollectorServices::EndUpdateTransaction(ZORBaseUnknown* feature) {
  return EndTransactionAndReport(
      feature, [](auto& keeper) { return keeper.EndUpdateTransaction(); },
      [](auto& report) { return report.EndConditionalReportManager(); });
}

HRESULT TrevalonUpdateDataCollectorServices::EndUpdateTransactionWithError(ZORBaseUnknown* feature,
                                                                           ZORError* error) {
  return EndTransactionAndReport(
      feature, [&](auto& keeper) { return keeper.EndUpdateTransactionWithError(error); },
      [&](auto& report) { return report.EndConditionalReportManagerWithError(error); });
}

HRESULT TrevalonUpdateDataCollectorServices::IsInUpdateTransaction(ZORBaseUnknown* feature,
                                                                   ZORBoolean& open) {
  open = FALSE;
  if (!feature) return ArgumentError();
  return AskKeeper(feature, [&](auto& keeper) { return keeper.IsInUpdateTransaction(open); });
}

HRESULT TrevalonUpdateDataCollectorServices::IsModificationCandidateForFastUpdate(ZORBaseUnknown* feature,
                                                                                  ZORBoolean& candidate,
                                                                                  ZORUnicodeString* reason) {
  if (!feature) return ArgumentError();
  return AskKeeper(
      feature, [&](auto& keeper) { return keeper.IsModificationCandidateForFastUpdate(candidate, reason); });
}

HRESULT TrevalonUpdateDataCollectorServices::GetListOfUpdateDataCollectorElem(ZORBaseUnknown* feature,
                                                                              CollectedElements& elements) {
  if (!feature) return ArgumentError();
  return AskKeeper(feature, [&](auto& keeper) { return keeper.GetListOfUpdateDataCollectorElem(elements); });
}

HRESULT TrevalonUpdateDataCollectorServices::GetUpdateDataCollectorBehavior(ZORBaseUnknown* feature,
                                                                            unsigned int& behavior) {
  behavior = 0;
  if (!feature) return ArgumentError();
  if (const ZORIMbiUpdateDataCollector_var collector(feature); collector) {
    behavior = collector->GetUpdateDataCollectorBehavior();
    return S_OK;
  }
  const ZORIFmUpdateContext_var context(feature);
  if (!context) return S_FALSE;
  behavior = context->GetUpdateContextBehavior();
  return S_OK;
}

HRESULT TrevalonUpdateDataCollectorServices::StartUpdateTransaction(ZORBaseUnknown* context, ZORBoolean& open,
                                                                    CollectedElements& elements,
                                                                    const unsigned int& behavior,
                                                                    unsigned int& startValue) {
  return Forward(&ZORIMbiUpdateDataCollectorServices::StartUpdateTransaction, context, open, elements,
                 behavior, startValue);
}

HRESULT TrevalonUpdateDataCollectorServices::EndUpdateTransaction(ZORBaseUnknown* context, ZORBoolean& open,
                                                                  CollectedElements& elements) {
  return Forward(&ZORIMbiUpdateDataCollectorServices::EndUpdateTransaction, context, open, elements);
}

HRESULT TrevalonUpdateDataCollectorServices::EndUpdateTransactionWithError(ZORBaseUnknown* context,
                                                                           ZORBoolean& open,
                                                                           CollectedElements& elements,
                                                                           ZORError* error) {
  return Forward(&ZORIMbiUpdateDataCollectorServices::EndUpdateTransactionWithError, context, open, elements,
                 error);
}

HRESULT TrevalonUpdateDataCollectorServices::IsModificationCandidateForFastUpdate(
    ZORBaseUnknown* context, const ZORBoolean& open, const CollectedElements& elements,
    const unsigned int& startValue, const unsigned int& topoMode, const unsigned int& behavior,
    ZORBoolean& candidate, ZORUnicodeString* reason) {
  candidate = FALSE;
  return Forward(&ZORIMbiUpdateDataCollectorServices::IsModificationCandidateForFastUpdate, context, open,
                 elements, startValue, topoMode, behavior, candidate, reason);
}

HRESULT TrevalonUpdateDataCollectorServices::RemoveListOfUpdateDataCollectorElem(
    ZORBaseUnknown* context, ZORBoolean& open, CollectedElements& elements) {
  return Forward(&ZORIMbiUpdateDataCollectorServices::RemoveListOfUpdateDataCollectorElem, context, open,
                 elements);
}

HRESULT TrevalonUpdateDataCollectorServices::InitWithProcReportInfos(
    ZORBaseUnknown* context, ZORBoolean& open, CollectedElements& elements, const unsigned int& behavior,
    ZORBaseUnknown* object, unsigned int mode, const ZORListValZORBaseUnknown_var& inputs) {
  return Forward(&ZORIMbiUpdateDataCollectorServices::InitWithProcReportInfos, context, open, elements,
                 behavior, object, mode, inputs);
}

HRESULT TrevalonUpdateDataCollectorServices::GetListOfUpdateDataCollectorElem(ZORBaseUnknown*,
                                                                              const ZORBoolean& open,
                                                                              const CollectedElements& held,
                                                                              CollectedElements& elements) {
  if (!open) return E_FAIL;
  for (ZORMbiUpdateDataCollectorElem* element : held) elements.Append(element);
  return S_OK;
}
