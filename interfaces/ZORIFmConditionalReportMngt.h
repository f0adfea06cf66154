// Decides for one feature whether it must be built again, or may keep its old result because the inputs came
// out the same. The names speak of a report, as a build runs inside a procedural report of the host. An
// update of the feature starts and ends the manager.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORError;
class ZORTopData;

class ZORIFmConditionalReportMngt : public ZORInterface<ZORIFmConditionalReportMngt> {
 public:
  // Called when an update of the feature starts, with or without a transaction. E_FAIL when the manager runs
  // already.
  virtual HRESULT StartConditionalReportManager() = 0;
  // Called when the update ends. S_FALSE when the manager wasn't started.
  virtual HRESULT EndConditionalReportManager() = 0;
  // Called instead of EndConditionalReportManager when the update has raised an error. The error still
  // belongs to the caller.
  virtual HRESULT EndConditionalReportManagerWithError(ZORError* error) = 0;
  // Called before the shape is computed: `runReport` tells whether the feature must be built. It is also
  // built when this operation fails. `report` gets a text about the decision; it may be null.
  virtual HRESULT CheckInputResultForConditionalReport(ZORBaseUnknown* feature, const unsigned int& mode,
                                                       const ZORListValZORBaseUnknown_var& inputs,
                                                       ZORBoolean& runReport, ZORUnicodeString* report) = 0;
  // Called after the shape was computed. Compares the new shape with the old one, and remembers whether they
  // are the same. Features that use the shape then ask for this by GetInternalStatus.
  virtual HRESULT CompareResultBodies(ZORBaseUnknown* feature, ZORTopData* topData,
                                      const ZORBody_var& oldBody, const ZORBody_var& newBody,
                                      ZORBoolean& same) = 0;
  // Reads the bits of ZORFmConditionalReportStatus that the last update of the feature has recorded for the
  // feature, or for one of its results to connect; 0 when there are none.
  virtual HRESULT GetInternalStatus(ZORBaseUnknown* feature, unsigned int& status) const = 0;
  // Reads the decision that is kept in the document: FALSE when the old result could stay, TRUE when the
  // feature had to be built or no decision is kept. E_FAIL during an update.
  virtual HRESULT GetImpactReport(ZORBoolean& impact) const = 0;
  // Forgets the last decision. Marks the feature as not up to date, unless that decision was to keep the old
  // result. E_FAIL during an update.
  virtual HRESULT UnsetImpactReport() = 0;
};
using ZORIFmConditionalReportMngt_var = ZORHandle<ZORIFmConditionalReportMngt>;
