// What the build adapters and the upgrades need of the host's build infrastructure. Most operations forward
// to ZORIMbiBuildServices; without it they answer E_FAIL, or FALSE. The overloads that take a collector are
// for a kind of fast run that the host makes by itself; this host always refuses such runs.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORMbiBooleanOperationType.h"
#include "ZORMbiBuildType.h"
#include "ZORMfStoreProcReportType.h"

class ZORContextForFastRun;
class ZORIFmUpdateContext;
class ZORIMbiUpdateDataCollector;
class ZOROmxAny;
class ZORSoftwareConfiguration;
class ZORSoftwareModification;
class ZORTopData;
class ZORVGXJournalList;
struct ZORMbiInitFastRunSpecInputData;

class TrevalonBuildServices {
 public:
  static ZORBoolean BasicFastRunModeActivated();
  static ZORBoolean FastRunModeActivated();
  static HRESULT BeforeCreateProcReport(ZORBaseUnknown* feature, int mode, ZORBaseUnknown* operated);
  static HRESULT BeforeStoreProcReport(ZORBaseUnknown* feature, int mode, ZORBaseUnknown* operated);
  static HRESULT CreateBooleanOperation(ZORBaseUnknown* feature, ZORTopData* data, const ZORBody_var& first,
                                        const ZORBody_var& second, ZORMbiBooleanOperationType type,
                                        unsigned int mode, ZORMfStoreProcReportType& store,
                                        ZORBody_var& result);
  static HRESULT GNPrepareForFastUpdate(ZORBaseUnknown* holder, ZORContextForFastRun* context,
                                        ZORUnicodeString& message, ZORBaseUnknown* other, const int& first,
                                        int second);
  static HRESULT HasCompatibleVGXAlgoConfig(ZORBaseUnknown* feature, const GUID& algorithm, unsigned int mask,
                                            ZORBoolean& compatible);
  static HRESULT ManageModificationLevel(ZORBaseUnknown* feature, ZORSoftwareModification& modification,
                                         short& level, ZORBoolean& flag, unsigned char mode);
  // Decides whether the build of `built` may repeat only what changed, and fills the operator's context for
  // it. After a failure, everything must be built. After a success, the status of the context tells the
  // decision, not the returned code. `holder` keeps the data of the last run. `oldContext` must be null: it
  // isn't supported.
  static HRESULT InitializeFastRunContext(ZORBaseUnknown* built, ZORBaseUnknown* holder,
                                          ZORBaseUnknown* configured, const ZORMbiBuildType& type,
                                          const unsigned int& mode, const unsigned int& operatorMode,
                                          ZORContextForFastRun* context,
                                          const ZORListValZORBaseUnknown_var& parameters,
                                          const ZORListValZORISpecAttrKey_var& keys,
                                          ZORUnicodeString& message, ZORIFmUpdateContext** oldContext);
  static HRESULT InitializeFastRunContext(ZORIMbiUpdateDataCollector* collector,
                                          ZORMbiInitFastRunSpecInputData& data,
                                          ZORContextForFastRun* context);
  // Whether the feature has stored which algorithms it was built with.
  static HRESULT IsClosedAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBoolean& closed);
  // Reads the parameters that StoreDataForFastRun has stored on the holder, as pairs of name and
  // value.
  static HRESULT ReadParameterValueListForFastRun(ZORBaseUnknown* built, ZORBaseUnknown* holder,
                                                  ZOROmxAny& values);
  static HRESULT ReadParameterValueListForFastRun(ZORBaseUnknown* built, ZORBaseUnknown* holder,
                                                  ZORISpecAttrKey* key, ZOROmxAny& values);
  static HRESULT ReadParameterValueListForFastRun(ZORIMbiUpdateDataCollector* collector,
                                                  ZORMbiInitFastRunSpecInputData& data, ZOROmxAny& values);
  // Stores the parameters after a build. S_FALSE when there is nothing to store, as without fast
  // runs, update transaction or parameters.
  static HRESULT StoreDataForFastRun(ZORBaseUnknown* built, ZORBaseUnknown* holder,
                                     unsigned int operatorMode);
  static HRESULT StoreDataForFastRun(ZORIMbiUpdateDataCollector* collector,
                                     ZORMbiInitFastRunSpecInputData& data);

  // Whether the data still have the configuration and the journal of the build after an operator has run.
  // With `flag`, data with another journal are accepted, too, if the feature has a procedural report: the
  // report then reads the names from that journal.
  static ZORBoolean CheckTopData(ZORBaseUnknown* feature, ZORTopData* data,
                                 ZORSoftwareConfiguration* configuration, ZORVGXJournalList* journal,
                                 unsigned char flag);
  // A copy of the body whose faces keep their names.
  static HRESULT DuplicateBody(ZORBaseUnknown* feature, ZORTopData* data, const ZORBody_var& body,
                               ZORMfStoreProcReportType& store, ZORBody_var& copy);
  // The configuration of the algorithms to build the feature with. `level` isn't 0 when the feature has yet
  // to store this configuration.
  static HRESULT GetConfiguration(ZORBaseUnknown* feature, ZORSoftwareConfiguration*& configuration,
                                  int& level);

  // Gives the key of the attribute "_StreamFastRun", which keeps the parameters of the last build. If the
  // feature lacks it, it is added when `flag` is set; else the key is null, and the answer E_FAIL.
  static HRESULT GetKeyStreamFastRunAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key,
                                            unsigned char flag);
};
