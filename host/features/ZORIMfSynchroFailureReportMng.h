// Collects failed synchronizations of a part for a report shown later.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMfSynchroFailureReportMng : public ZORInterface<ZORIMfSynchroFailureReportMng> {
 public:
  virtual HRESULT AddFailure(ZORISpecObject* feature, const ZORUnicodeString& message) = 0;
  // Returns the failures since the last call, as two lists of equal length. Each failure comes once, and only
  // for features that still exist.
  virtual HRESULT TakeFailures(ZORListValZORISpecObject_var& features,
                               ZORListValZORUnicodeString& messages) = 0;
};

using ZORIMfSynchroFailureReportMng_var = ZORHandle<ZORIMfSynchroFailureReportMng>;
