// The older form of a feature's update transaction. Only asked when the feature lacks the host's update data
// collector.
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
  // Called instead of EndUpdateTransaction after a failed update. The error still belongs to the caller.
  virtual HRESULT EndUpdateTransactionWithError(ZORError* error) = 0;
  // Tells whether a transaction is open.
  virtual HRESULT IsInUpdateTransaction(ZORBoolean& isIn) = 0;
  // Whether the collected changes allow a fast run; the reason may be null.
  virtual HRESULT IsModificationCandidateForFastUpdate(ZORBoolean& candidate, ZORUnicodeString* reason) = 0;
  // Not used: answers E_NOTIMPL.
  virtual HRESULT GetListOfUpdateContextElem(ZORListPtr<ZORFmUpdateContextElem>& list) = 0;
  // ZORMbiUpdateDataCollector_ flags that say what is analysed; 0 by default.
  virtual unsigned int GetUpdateContextBehavior() = 0;
  // Gives the transaction the inputs of the procedural report; mode is the topological operator mode.
  virtual HRESULT InitWithProcReportInfos(ZORBaseUnknown* feature, unsigned int mode,
                                          const ZORListValZORBaseUnknown_var& inputs) = 0;
  // Appends the collected changes, which still belong to the transaction. E_FAIL when none is open.
  virtual HRESULT GetListOfUpdateDataCollectorElem(ZORListPtr<ZORMbiUpdateDataCollectorElem>& list) = 0;
};
using ZORIFmUpdateContext_var = ZORHandle<ZORIFmUpdateContext>;
