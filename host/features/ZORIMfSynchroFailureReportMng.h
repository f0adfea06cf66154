// Collects failed synchronizations of a part for a report shown later.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMfSynchroFailureReportMng : public ZORInterface<ZORIMfSynchroFailureReportMng> {
 public:
  virtual HRESULT AddFailure(ZORISpecObject* feature, const ZORUnicodeString& message) = 0;
};

using ZORIMfSynchroFailureReportMng_var = ZORHandle<ZORIMfSynchroFailureReportMng>;
