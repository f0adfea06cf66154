// Collects the trouble that a part's imports have with their sources, for a report shown later.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMfSynchroFailureReportMng : public ZORInterface<ZORIMfSynchroFailureReportMng> {
 public:
  virtual HRESULT AddFailure(ZORISpecObject* feature, const ZORUnicodeString& message) = 0;
  // Appends the failures since the last call: for each one, its feature to the first list and its message to
  // the second. Failures of features that are gone are left out.
  virtual HRESULT TakeFailures(ZORListValZORISpecObject_var& features,
                               ZORListValZORUnicodeString& messages) = 0;
};

using ZORIMfSynchroFailureReportMng_var = ZORHandle<ZORIMfSynchroFailureReportMng>;
