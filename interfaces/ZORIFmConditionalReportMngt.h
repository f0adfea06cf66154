// Decides for one feature whether its procedural report must run, or the old result may stay as the inputs
// came out the same. Update transactions start and end it.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORError;
class ZORTopData;

class ZORIFmConditionalReportMngt : public ZORInterface<ZORIFmConditionalReportMngt> {
 public:
  // Called at every start of an update, also when no transaction was opened; E_FAIL when it is started
  // already.
  virtual HRESULT StartConditionalReportManager() = 0;
  // Called at every end; S_FALSE without a start.
  virtual HRESULT EndConditionalReportManager() = 0;
  // Called after a failed update. The error stays the caller's.
  virtual HRESULT EndConditionalReportManagerWithError(ZORError* error) = 0;
  // Called before computing. The report runs after any failure, too. `report`, a text about the decision, may
  // be null.
  virtual HRESULT CheckInputResultForConditionalReport(ZORBaseUnknown* feature, const unsigned int& mode,
                                                       const ZORListValZORBaseUnknown_var& inputs,
                                                       ZORBoolean& runReport, ZORUnicodeString* report) = 0;
  // Called after computing: tells those that consume the result whether it is the same.
  virtual HRESULT CompareResultBodies(ZORBaseUnknown* feature, ZORTopData* topData,
                                      const ZORBody_var& oldBody, const ZORBody_var& newBody,
                                      ZORBoolean& same) = 0;
  // Bits of ZORFmConditionalReportStatus; S_FALSE when none are recorded.
  virtual HRESULT GetInternalStatus(ZORBaseUnknown* feature, unsigned int& status) const = 0;
  // The last decision, kept in the document: TRUE when the report ran. E_FAIL during a transaction, here and
  // in the next.
  virtual HRESULT GetImpactReport(ZORBoolean& impact) const = 0;
  // Forgets the last decision; a feature whose report ran is then not up to date.
  virtual HRESULT UnsetImpactReport() = 0;
};
using ZORIFmConditionalReportMngt_var = ZORHandle<ZORIFmConditionalReportMngt>;
