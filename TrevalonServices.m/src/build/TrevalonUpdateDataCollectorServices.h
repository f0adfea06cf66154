// Update transactions: while a feature updates, the host collects what changed since its last good
// build. The updates of functional features open and close them, and builds ask what was collected.
#pragma once

#include "ZORListPtr.h"
#include "ZORLists.h"

class ZORError;
class ZORMbiUpdateDataCollectorElem;
using ZORListPtrZORMbiUpdateDataCollectorElem = ZORListPtr<ZORMbiUpdateDataCollectorElem>;

class TrevalonUpdateDataCollectorServices {
 public:
  // --- On a feature, through its own collector or update context ---

  // Transactions don't nest: while one is open, a start opens no other. A start that fails opens none. An end
  // answers S_FALSE when none is open. Start and end also start and end the feature's conditional report (see
  // ZORIFmConditionalReportMngt), even for a feature that keeps no transaction.
  static HRESULT StartUpdateTransaction(ZORBaseUnknown* feature);
  static HRESULT EndUpdateTransaction(ZORBaseUnknown* feature);
  // The caller keeps the error.
  static HRESULT EndUpdateTransactionWithError(ZORBaseUnknown* feature, ZORError* error);

  // S_FALSE for a feature that has neither collector nor update context.
  static HRESULT IsInUpdateTransaction(ZORBaseUnknown* feature, ZORBoolean& open);
  static HRESULT IsModificationCandidateForFastUpdate(ZORBaseUnknown* feature, ZORBoolean& candidate,
                                                      ZORUnicodeString* reason);
  // Appends the elements that were collected; the collector keeps them.
  static HRESULT GetListOfUpdateDataCollectorElem(ZORBaseUnknown* feature,
                                                  ZORListPtrZORMbiUpdateDataCollectorElem& elements);
  static HRESULT GetUpdateDataCollectorBehavior(ZORBaseUnknown* feature, unsigned int& behavior);

  // --- On the state that an update context holds ---

  static HRESULT StartUpdateTransaction(ZORBaseUnknown* context, ZORBoolean& open,
                                        ZORListPtrZORMbiUpdateDataCollectorElem& elements,
                                        const unsigned int& behavior, unsigned int& startValue);
  static HRESULT EndUpdateTransaction(ZORBaseUnknown* context, ZORBoolean& open,
                                      ZORListPtrZORMbiUpdateDataCollectorElem& elements);
  static HRESULT EndUpdateTransactionWithError(ZORBaseUnknown* context, ZORBoolean& open,
                                               ZORListPtrZORMbiUpdateDataCollectorElem& elements,
                                               ZORError* error);
  static HRESULT IsModificationCandidateForFastUpdate(ZORBaseUnknown* context, const ZORBoolean& open,
                                                      const ZORListPtrZORMbiUpdateDataCollectorElem& elements,
                                                      const unsigned int& startValue,
                                                      const unsigned int& topoMode,
                                                      const unsigned int& behavior, ZORBoolean& candidate,
                                                      ZORUnicodeString* reason);
  static HRESULT RemoveListOfUpdateDataCollectorElem(ZORBaseUnknown* context, ZORBoolean& open,
                                                     ZORListPtrZORMbiUpdateDataCollectorElem& elements);
  static HRESULT InitWithProcReportInfos(ZORBaseUnknown* context, ZORBoolean& open,
                                         ZORListPtrZORMbiUpdateDataCollectorElem& elements,
                                         const unsigned int& behavior, ZORBaseUnknown* object,
                                         unsigned int mode, const ZORListValZORBaseUnknown_var& inputs);
  // E_FAIL when no transaction is open.
  static HRESULT GetListOfUpdateDataCollectorElem(ZORBaseUnknown* context, const ZORBoolean& open,
                                                  const ZORListPtrZORMbiUpdateDataCollectorElem& held,
                                                  ZORListPtrZORMbiUpdateDataCollectorElem& elements);
};
