// Host base class behind ZORIMbiUpdateDataCollector: keeps the update transaction of one feature. A derived
// class tells by GetUpdateDataCollectorBehavior what is collected.
#pragma once

#include "ZORIMbiUpdateDataCollector.h"

class ZOREMbiUpdateDataCollectorAdpt : public ZORIMbiUpdateDataCollector {
 public:
  ~ZOREMbiUpdateDataCollectorAdpt() override;

  HRESULT StartUpdateTransaction() override;
  HRESULT EndUpdateTransaction() override;
  HRESULT EndUpdateTransactionWithError(ZORError* error) override;
  HRESULT GetListOfUpdateDataCollectorElem(ZORListPtrZORMbiUpdateDataCollectorElem& elements) override;
  HRESULT InitWithProcReportInfos(ZORBaseUnknown* feature, unsigned int operatorMode,
                                  const ZORListValZORBaseUnknown_var& inputs) override;
  unsigned int GetUpdateDataCollectorBehavior() const override { return 0; }
  HRESULT IsInUpdateTransaction(ZORBoolean& open) override;
  HRESULT IsModificationCandidateForFastUpdate(ZORBoolean& candidate, ZORUnicodeString* reason) override;

 private:
  ZORBoolean m_open = FALSE;
  unsigned int m_startValue = 0;
  ZORListPtrZORMbiUpdateDataCollectorElem m_elements;
};
