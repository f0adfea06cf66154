// The older form of a feature's update transaction. It is used when the feature lacks the host's form,
// ZORIMbiUpdateDataCollector. Elementary specifications have the host's form. On them, only
// GetUpdateContextBehavior is called: it tells the host's form which changes to look at.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORError;
class ZORFmUpdateContextElem;
class ZORMbiUpdateDataCollectorElem;

class ZORIFmUpdateContext : public ZORInterface<ZORIFmUpdateContext> {
 public:
  // Opens the transaction and starts collecting changes. Called only when none is open: transactions do
  // not nest.
  virtual HRESULT StartUpdateTransaction() = 0;
  // Closes the transaction, and drops the collected changes. Called only when one is open.
  virtual HRESULT EndUpdateTransaction() = 0;
  // Called instead of EndUpdateTransaction after an error, which still belongs to the caller.
  virtual HRESULT EndUpdateTransactionWithError(ZORError* error) = 0;
  // Tells whether a transaction is open.
  virtual HRESULT IsInUpdateTransaction(ZORBoolean& isIn) = 0;
  // Tells whether the collected changes allow a fast run. `reason` may be null.
  virtual HRESULT IsModificationCandidateForFastUpdate(ZORBoolean& candidate, ZORUnicodeString* reason) = 0;
  // Not used: answers E_NOTIMPL.
  virtual HRESULT GetListOfUpdateContextElem(ZORListPtr<ZORFmUpdateContextElem>& list) = 0;
  // Tells which kinds of changes to look at, in flags that begin with ZORMbiUpdateDataCollector_.
  virtual unsigned int GetUpdateContextBehavior() = 0;
  // Hands the inputs of the procedural report over to the transaction. `mode` is the mode of the topological
  // operators.
  virtual HRESULT InitWithProcReportInfos(ZORBaseUnknown* feature, unsigned int mode,
                                          const ZORListValZORBaseUnknown_var& inputs) = 0;
  // Appends the collected changes, which still belong to the transaction. E_FAIL when none is open.
  virtual HRESULT GetListOfUpdateDataCollectorElem(ZORListPtr<ZORMbiUpdateDataCollectorElem>& list) = 0;
};
using ZORIFmUpdateContext_var = ZORHandle<ZORIFmUpdateContext>;
