// Procedural report: how a new body becomes a feature's result. Nothing changes before the report is stored
// or deleted.
//
// The mode tells which feature gets the body. 0: the feature whose interface this is. 1: the feature that
// holds the result of that one (GetResultOut of ZORIShapeInOutAccess). 2: the feature given as `operated`.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"
#include "ZORMfStoreProcReportType.h"

class ZORSoftwareConfiguration;
class ZORVGXJournalList;

class ZORIMfProcReport : public ZORInterface<ZORIMfProcReport> {
 public:
  // Opens a report with a fresh journal; an open one is dropped.
  virtual HRESULT CreateReport(ZORSoftwareConfiguration* configuration,
                               const ZORListValZORBaseUnknown_var& inputs,
                               const ZORListValZORUnicodeString& keys, int mode,
                               const ZORISpecObject_var& operated) = 0;
  // Drops the open report. The stored result stays, unless the last operator left no shape: then the result
  // is deleted, too.
  virtual HRESULT DeleteReport() = 0;
  // Journal of the open report, borrowed; null without one.
  virtual ZORVGXJournalList* GetJournal() = 0;
  // From then on, new faces get the names that this journal has for them, if any. Null brings back the
  // report's own journal.
  virtual HRESULT SetJournal(ZORVGXJournalList* journal) = 0;
  // Makes the body the result, names its new faces and closes the report.
  virtual HRESULT StoreReport(const ZORBody_var& body, ZORMfStoreProcReportType store, int mode,
                              const ZORISpecObject_var& operated = nullptr) = 0;
  // Does the same as the other StoreReport: the given inputs and keys make no difference.
  virtual HRESULT StoreReport(const ZORBody_var& body, const ZORListValZORBaseUnknown_var& inputs,
                              const ZORListValZORUnicodeString& keys, int mode,
                              const ZORISpecObject_var& operated) = 0;
};
using ZORIMfProcReport_var = ZORHandle<ZORIMfProcReport>;
