// Manages the conditional reports of a part, which decide whether its features must be built again (see
// ZORIFmConditionalReportMngt.h). It counts those that are running, and can make all features forget their
// last decisions.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORError;

class ZORIFmConditionalReportManager : public ZORInterface<ZORIFmConditionalReportManager> {
 public:
  // A feature can have a manager of its own, which calls these two when an update of the feature starts and
  // ends.
  virtual HRESULT StartConditionalReport(ZORBaseUnknown* manager) = 0;
  virtual HRESULT EndConditionalReport(ZORBaseUnknown* manager) = 0;
  // Called after a failed update. Counts all reports as ended, and returns S_FALSE.
  virtual HRESULT EndConditionalReportWithError(ZORBaseUnknown* manager, ZORError* error) = 0;
  // These two operations do nothing, and return S_FALSE.
  virtual HRESULT AddFeature(ZORBaseUnknown* feature) = 0;
  virtual HRESULT IsFeatureIn(ZORBaseUnknown* feature, ZORBoolean& isIn) = 0;
  // Makes every feature forget its last decision; E_FAIL when one fails, but all are tried.
  virtual HRESULT UnsetAllImpactReports() = 0;
  // Lists the features below `root` that have a manager of their own. When `root` is null, lists those of the
  // whole part. Empties the list first.
  virtual HRESULT GetAllConditionalReportMngts(ZORListValZORBaseUnknown_var& managers,
                                               ZORBaseUnknown* root) = 0;
};
using ZORIFmConditionalReportManager_var = ZORHandle<ZORIFmConditionalReportManager>;
