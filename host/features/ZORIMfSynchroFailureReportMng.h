// Collects failed synchronizations of a part for a report shown later.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMfSynchroFailureReportMng : public ZORInterface<ZORIMfSynchroFailureReportMng> {
 public:
  virtual HRESULT AddFailure(ZORISpecObject* feature, const ZORUnicodeString& message) = 0;
  // What came in since the last call, in parallel: each failure once, of features that still exist.
  virtual HRESULT TakeFailures(ZORListValZORISpecObject_var& features,
                               ZORListValZORUnicodeString& messages) = 0;
};

using ZORIMfSynchroFailureReportMng_var = ZORHandle<ZORIMfSynchroFailureReportMng>;
