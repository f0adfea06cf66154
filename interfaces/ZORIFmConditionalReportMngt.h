// Decides for one feature whether the procedural report that builds it must run, or whether its old result
// may stay because the inputs came out the same. Each update of the feature starts and ends the manager.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORError;
class ZORTopData;

class ZORIFmConditionalReportMngt : public ZORInterface<ZORIFmConditionalReportMngt> {
 public:
  // Called when an update starts, even if the update opened no transaction. E_FAIL when the manager runs
  // already.
  virtual HRESULT StartConditionalReportManager() = 0;
  // Called when the update ends. S_FALSE when the manager wasn't started.
  virtual HRESULT EndConditionalReportManager() = 0;
  // Called instead when the update has failed. The caller keeps the error.
  virtual HRESULT EndConditionalReportManagerWithError(ZORError* error) = 0;
  // Called before the shape is computed, to tell whether the report must run. It also runs when this
  // operation fails. `report` gets a text about the decision; it may be null.
  virtual HRESULT CheckInputResultForConditionalReport(ZORBaseUnknown* feature, const unsigned int& mode,
                                                       const ZORListValZORBaseUnknown_var& inputs,
                                                       ZORBoolean& runReport, ZORUnicodeString* report) = 0;
  // Called after the shape was computed. Compares it with the old one, and remembers whether it is the same:
  // the features that use it ask for that (GetInternalStatus).
  virtual HRESULT CompareResultBodies(ZORBaseUnknown* feature, ZORTopData* topData,
                                      const ZORBody_var& oldBody, const ZORBody_var& newBody,
                                      ZORBoolean& same) = 0;
  // Reads the bits of ZORFmConditionalReportStatus that this update has recorded for the feature, or for one
  // of its results to connect; 0 when there are none.
  virtual HRESULT GetInternalStatus(ZORBaseUnknown* feature, unsigned int& status) const = 0;
  // Reads the last decision, which is kept in the document: FALSE when the old result stayed, TRUE when the
  // report ran or no decision is kept. E_FAIL during an update.
  virtual HRESULT GetImpactReport(ZORBoolean& impact) const = 0;
  // Forgets the last decision. Marks the feature as not up to date, unless that decision was to keep the old
  // result. E_FAIL during an update.
  virtual HRESULT UnsetImpactReport() = 0;
};
using ZORIFmConditionalReportMngt_var = ZORHandle<ZORIFmConditionalReportMngt>;
