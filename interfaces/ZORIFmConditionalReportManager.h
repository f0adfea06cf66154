// The conditional reports of a part: counts those on their way, and forgets the decisions of all.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORError;

class ZORIFmConditionalReportManager : public ZORInterface<ZORIFmConditionalReportManager> {
 public:
  // The manager of a single feature tells when its report starts and ends.
  virtual HRESULT StartConditionalReport(ZORBaseUnknown* manager) = 0;
  virtual HRESULT EndConditionalReport(ZORBaseUnknown* manager) = 0;
  // Forgets all reports on their way; S_FALSE.
  virtual HRESULT EndConditionalReportWithError(ZORBaseUnknown* manager, ZORError* error) = 0;
  // Both do nothing: S_FALSE.
  virtual HRESULT AddFeature(ZORBaseUnknown* feature) = 0;
  virtual HRESULT IsFeatureIn(ZORBaseUnknown* feature, ZORBoolean& isIn) = 0;
  // Makes every feature forget its last decision; E_FAIL when one fails, but all are tried.
  virtual HRESULT UnsetAllImpactReports() = 0;
  // The managers below the root, in place of what the list held; null: below the part.
  virtual HRESULT GetAllConditionalReportMngts(ZORListValZORBaseUnknown_var& managers,
                                               ZORBaseUnknown* root) = 0;
};
using ZORIFmConditionalReportManager_var = ZORHandle<ZORIFmConditionalReportManager>;
