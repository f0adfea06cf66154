// Manages the conditional reports of a part: it counts those that are running, and can make all features
// forget their last decisions.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORError;

class ZORIFmConditionalReportManager : public ZORInterface<ZORIFmConditionalReportManager> {
 public:
  // The manager of a single feature tells when its report starts and ends.
  virtual HRESULT StartConditionalReport(ZORBaseUnknown* manager) = 0;
  virtual HRESULT EndConditionalReport(ZORBaseUnknown* manager) = 0;
  // Called after a failed update. Counts all reports as ended, and returns S_FALSE.
  virtual HRESULT EndConditionalReportWithError(ZORBaseUnknown* manager, ZORError* error) = 0;
  // These two operations do nothing, and return S_FALSE.
  virtual HRESULT AddFeature(ZORBaseUnknown* feature) = 0;
  virtual HRESULT IsFeatureIn(ZORBaseUnknown* feature, ZORBoolean& isIn) = 0;
  // Makes every feature forget its last decision; E_FAIL when one fails, but all are tried.
  virtual HRESULT UnsetAllImpactReports() = 0;
  // Lists the managers below `root`, or below the part when `root` is null. Empties the list first.
  virtual HRESULT GetAllConditionalReportMngts(ZORListValZORBaseUnknown_var& managers,
                                               ZORBaseUnknown* root) = 0;
};
using ZORIFmConditionalReportManager_var = ZORHandle<ZORIFmConditionalReportManager>;
