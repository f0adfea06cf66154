// Host service object around builds, made anew for each call.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"
#include "ZORMbiBooleanOperationType.h"
#include "ZORMfStoreProcReportType.h"

class ZORContextForFastRun;
class ZORIMbiUpdateDataCollector;
class ZOROmxAny;
class ZORSoftwareModification;
class ZORTopData;
class ZORVGXOperatorRunTransaction;
struct ZORMbiInitFastRunSpecInputData;

class ZORIMbiBuildServices : public ZORInterface<ZORIMbiBuildServices> {
 public:
  virtual ZORBoolean BasicFastRunModeActivated() = 0;
  virtual ZORBoolean FastRunModeActivated() = 0;
  virtual HRESULT BeforeCreateProcReport(ZORBaseUnknown* feature, int mode, ZORBaseUnknown* operated) = 0;
  virtual HRESULT BeforeStoreProcReport(ZORBaseUnknown* feature, int mode, ZORBaseUnknown* operated) = 0;
  // Combines two bodies into a new one. The journal in the data remembers the operation for the next build. A
  // body that is null counts as empty. When nothing is left, the answer is S_FALSE, and the result null.
  virtual HRESULT CreateBooleanOperation(ZORBaseUnknown* feature, ZORTopData* data, const ZORBody_var& first,
                                         const ZORBody_var& second, ZORMbiBooleanOperationType type,
                                         unsigned int mode, ZORMfStoreProcReportType& store,
                                         ZORBody_var& result) = 0;
  // Gives the context the input bodies of the holder's last build, as they were then and as they are now, and
  // the result of that build with its journal. S_OK also when no fast run is possible: then the context's
  // status and the message tell so.
  virtual HRESULT GNPrepareForFastUpdate(ZORBaseUnknown* holder, ZORContextForFastRun* context,
                                         ZORUnicodeString& message, ZORBaseUnknown* other, const int& first,
                                         int second) = 0;
  // Whether the feature's stored configuration has today's version, whatever the algorithm; FALSE when none
  // is stored.
  virtual HRESULT HasCompatibleVGXAlgoConfig(ZORBaseUnknown* feature, const GUID& algorithm,
                                             unsigned int mask, ZORBoolean& compatible) = 0;
  virtual HRESULT InitializeFastRunContext(ZORIMbiUpdateDataCollector* collector,
                                           ZORMbiInitFastRunSpecInputData& data,
                                           ZORContextForFastRun* context) = 0;
  // Tells with which level of the modification, a change of the algorithms, the feature is built. `flag` is
  // TRUE for levels above 0.
  virtual HRESULT ManageModificationLevel(ZORBaseUnknown* feature, ZORSoftwareModification& modification,
                                          short& level, ZORBoolean& flag, unsigned char mode) = 0;
  // This host's operators need no transaction: S_OK with null.
  virtual HRESULT OpenTransaction(ZORISpecObject* feature, ZORVGXOperatorRunTransaction*& transaction,
                                  unsigned char flag) = 0;
  virtual HRESULT CloseTransaction(ZORISpecObject* feature, ZORVGXOperatorRunTransaction* transaction,
                                   unsigned char flag, ZORListPtrZORVGXDiagnosis& diagnoses) = 0;
  virtual HRESULT SetInterruptMode(ZORISpecObject* feature, ZORVGXOperatorRunTransaction* transaction,
                                   unsigned char (*&callback)(int, int)) = 0;
  // Reads the parameter values that the holder's attribute keeps as octets; S_FALSE without value.
  virtual HRESULT ReadParameterValueListForFastRun(ZORBaseUnknown* built, ZORBaseUnknown* holder,
                                                   ZORISpecAttrKey* key, ZOROmxAny& values) = 0;
  virtual HRESULT ReadParameterValueListForFastRun(ZORIMbiUpdateDataCollector* collector,
                                                   ZORMbiInitFastRunSpecInputData& data,
                                                   ZOROmxAny& values) = 0;
  virtual HRESULT StoreDataForFastRun(ZORIMbiUpdateDataCollector* collector,
                                      ZORMbiInitFastRunSpecInputData& data) = 0;
};
using ZORIMbiBuildServices_var = ZORHandle<ZORIMbiBuildServices>;

HRESULT ZORCreateZORIMbiBuildServices(ZORIMbiBuildServices*& services);
