// Collects what has changed for a feature, while the feature is updated. This is the older form, for features
// without ZORIMbiUpdateDataCollector. Derived classes tell what to look at; applications register them.
// Elementary specifications have the newer form: on them, only GetUpdateContextBehavior is called.
#pragma once

#include "ZORIFmUpdateContext.h"

using ZORListPtrZORFmUpdateContextElem = ZORListPtr<ZORFmUpdateContextElem>;
using ZORListPtrZORMbiUpdateDataCollectorElem = ZORListPtr<ZORMbiUpdateDataCollectorElem>;

class ZOREFmUpdateContextAdpt : public ZORIFmUpdateContext {
 public:
  ~ZOREFmUpdateContextAdpt() override;

  HRESULT StartUpdateTransaction() override;
  HRESULT EndUpdateTransaction() override;
  HRESULT EndUpdateTransactionWithError(ZORError* error) override;
  HRESULT IsInUpdateTransaction(ZORBoolean& isIn) override;
  HRESULT IsModificationCandidateForFastUpdate(ZORBoolean& candidate, ZORUnicodeString* reason) override;
  HRESULT GetListOfUpdateContextElem(ZORListPtrZORFmUpdateContextElem& elements) override;
  // By default no attribute is looked at (0), unless FM_FORCE_UPDATECONTEXTBEHAVIOR is defined.
  unsigned int GetUpdateContextBehavior() override;
  HRESULT InitWithProcReportInfos(ZORBaseUnknown* feature, unsigned int mode,
                                  const ZORListValZORBaseUnknown_var& inputs) override;
  HRESULT GetListOfUpdateDataCollectorElem(ZORListPtrZORMbiUpdateDataCollectorElem& elements) override;

 private:
  HRESULT RemoveListOfUpdateDataCollectorElem();

  ZORBoolean inUpdateTransaction = FALSE;
  unsigned int transactionStartInfo = 0;
  ZORListPtrZORMbiUpdateDataCollectorElem updateDataCollectorElems;
};
