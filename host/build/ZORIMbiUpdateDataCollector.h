// Update transaction of a feature: collects what has changed since its results were made.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORError;
class ZORMbiUpdateDataCollectorElem;
using ZORListPtrZORMbiUpdateDataCollectorElem = ZORListPtr<ZORMbiUpdateDataCollectorElem>;

class ZORIMbiUpdateDataCollector : public ZORInterface<ZORIMbiUpdateDataCollector> {
 public:
  // S_FALSE when a transaction is open already.
  virtual HRESULT StartUpdateTransaction() = 0;
  // Drops the collected elements; S_FALSE when no transaction is open.
  virtual HRESULT EndUpdateTransaction() = 0;
  virtual HRESULT EndUpdateTransactionWithError(ZORError* error) = 0;
  // Appends the elements, which stay the collector's. E_FAIL when no transaction is open.
  virtual HRESULT GetListOfUpdateDataCollectorElem(ZORListPtrZORMbiUpdateDataCollectorElem& elements) = 0;
  // Adds the inputs of a procedural report and, if the behaviour asks for them, the inputs that haven't
  // changed. S_FALSE when no transaction is open, or the behaviour is 0.
  virtual HRESULT InitWithProcReportInfos(ZORBaseUnknown* feature, unsigned int operatorMode,
                                          const ZORListValZORBaseUnknown_var& inputs) = 0;
  // Tells by bits of ZORMbiUpdateDataCollector what the collector looks at; 0 when it looks at nothing.
  virtual unsigned int GetUpdateDataCollectorBehavior() const = 0;
  virtual HRESULT IsInUpdateTransaction(ZORBoolean& open) = 0;
  // Whether the update may compute only what has changed. FALSE, with a reason, is always a safe answer.
  virtual HRESULT IsModificationCandidateForFastUpdate(ZORBoolean& candidate, ZORUnicodeString* reason) = 0;
};
using ZORIMbiUpdateDataCollector_var = ZORHandle<ZORIMbiUpdateDataCollector>;
