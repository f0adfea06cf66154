// Host base class behind ZORIBuild: the build driver, and the steps that a build is made of.
//
// A derived class computes in InternalBuild. To make a new body, it calls these steps one after the other:
// BeforeCreateProcReport, the report's CreateReport, the operators, BeforeStoreProcReport and StoreReport.
// When there is nothing to store, BeforeDeleteProcReport and DeleteReport come last instead. The steps also
// work on other features than the adapter's own.
#pragma once

#include "ZORIBuild.h"
#include "ZORMbiBuildBehavior.h"
#include "ZORMbiUpdateScopeAndNode.h"
#include "ZORMfStoreProcReportType.h"

class ZORContextForFastRun;
class ZORIMfProcReport;
class ZORSoftwareModification;
class ZORTopData;

class ZOREBuildMbiAdpt : public ZORIBuild {
 public:
  HRESULT Build() override;
  HRESULT SpecificBuild(ZORListValZORBaseUnknown_var*& bodies) override;
  unsigned int BuildBehavior() override;
  HRESULT RequireGenericSmartifyResultBodies(ZORBoolean& required) const override;
  HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) override;
  HRESULT ProcReportTranslateRules() override;
  ZORMfErrUpdate* CreateBasicUpdateError(const char* file, int line, const char* text) override;
  ZORMfErrUpdate* CreateUpdateError(ZORError* error, ZORListValZORBaseUnknown_var* features) override;
  void RazUpdateError() override;
  HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) override;
  HRESULT GetContextForParameter(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                 ZORListValZORBaseUnknown_var& features,
                                 ZORListValZORISpecAttrKey_var& keys) override;
  HRESULT GetStreamFastRunAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key,
                                  unsigned char flag) const override;
  HRESULT CheckAlgorithmConfiguration(ZORError** error) override;
  HRESULT GetInteruptFunction(unsigned char (*&function)(int, int)) const override;
  HRESULT IsWarningDiagnosisModeOn(ZORBoolean& on) const override;
  HRESULT StoreWarningDiagnosisForUI(ZORListPtrZORVGXDiagnosis& diagnoses) override;

  // ---- Modes of a build

  ZORBoolean BasicFastRunMode(unsigned int behaviour);
  ZORBoolean ConditionalReportMode(unsigned int behaviour);
  ZORBoolean GenericSmartifyMode(unsigned int behaviour);
  unsigned int GetTopoOperatorMode();

  // ---- Around a procedural report

  // Called before a report is created. When this fails, no report may be created, and the old result stays.
  HRESULT BeforeCreateProcReport(ZORBaseUnknown* feature, int mode, ZORISpecObject* operated);
  // Called before a report is stored. When this fails, nothing may be stored.
  HRESULT BeforeStoreProcReport(ZORBaseUnknown* feature, int mode, ZORISpecObject* operated);
  // Empties the body, unless it has become the result of a feature. The body may be null.
  HRESULT BeforeDeleteProcReport(ZORBaseUnknown* feature, const ZORBody_var& body, int mode,
                                 ZORISpecObject* operated);
  // Tells in `mustReport` whether the result must be computed again. FALSE only when `behaviour` has the flag
  // ConditionalReport, and the feature has a result whose inputs are known to be unchanged.
  virtual HRESULT CheckInputResultForConditionalReport(ZORIMfProcReport* report, unsigned int behaviour,
                                                       const ZORListValZORBaseUnknown_var& inputs,
                                                       ZORBoolean& mustReport);
  virtual HRESULT CompareResultBodiesForConditionalReport(ZORBaseUnknown* feature, ZORTopData* data,
                                                          const ZORBody_var& result, const ZORBody_var& old,
                                                          ZORBoolean& same);
  // The body of the feature's present result, which is the old one until the build stores another. S_OK with
  // null when there is none.
  HRESULT GetOldResultBody(ZORBaseUnknown* feature, ZORBody_var& body);

  // ---- Operators

  // Makes a copy whose faces keep their names.
  HRESULT CopyBody(const ZORBody_var& body, ZORTopData* data, ZORMfStoreProcReportType& store,
                   ZORBody_var& copy);
  // Is there to simplify the result. This host never does so: it answers S_FALSE with null, and the result
  // stays as it is.
  HRESULT SmartifyResultBodies(ZORBaseUnknown* feature, const ZORMbiBuildType& type, ZORTopData* data,
                               const ZORListValZORBaseUnknown_var& inputs,
                               const ZORListValZORBaseUnknown_var& bodies, const ZORBody_var& result,
                               ZORBody_var& smart);
  // Tells with which level of the modification, a change of the algorithms, the feature is built. The level
  // is 0 when `modification` is null. With a level below 0, callers must refuse the build.
  HRESULT ManageModificationLevel(const ZORSoftwareModification* modification, int& level);

  // ---- Fast run

  // Would make the body by computing only what has changed. This host makes none here: `done` is FALSE, and
  // the caller has to create the body.
  HRESULT CreateBodyWithBasicFastRun0(ZORBaseUnknown* feature, const ZORMbiBuildType& type, ZORTopData* data,
                                      const ZORListValZORBaseUnknown_var& inputs,
                                      const ZORListValZORBaseUnknown_var& bodies, ZORBoolean& done,
                                      ZORMfStoreProcReportType& store, ZORBody_var& body);
  HRESULT InitializeFastRunContext(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                   const unsigned int& mode, ZORContextForFastRun* context,
                                   ZORUnicodeString& message);
  // Tells the inputs of the report on `feature` to the update data collector of the adapter's own feature.
  // S_FALSE when the adapter's feature has no collector, or its collector collects nothing at the moment.
  virtual HRESULT InitUpdateDataCollectorWithProcReportInfos(ZORBaseUnknown* feature,
                                                             const ZORListValZORBaseUnknown_var& inputs);
  // Records the attribute values that an active feature's stored result was made from.
  HRESULT StoreDataForFastRun(ZORBaseUnknown* feature);

  // ---- Results of features and their names

  // Gives the feature the same result as the source has, names included. When the source has none, the
  // feature loses its result. `flags`: bits of ZORMbiUpdateScopeAndNode.
  HRESULT UpdateScopeAndNodes(ZORBaseUnknown* feature, ZORBaseUnknown* source,
                              ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                              unsigned int flags = 0);
  // Removes the feature's result with its names. Some features, as contributions, also make a result that
  // another feature holds: this result is removed, too. S_OK also when there was no result.
  HRESULT DeleteScope(ZORBaseUnknown* feature);

  // ---- Errors

  ZORMfErrUpdate* CreateBadEntryBuildError(const char* file, int line, const char* text);
  ZORMfErrUpdate* CreateInvalidBuilTypeError(const char* file, int line, const char* text);
  ZORMfErrUpdate* CreateInvalidContextForReportError(const char* file, int line, const char* text);
  // If `code` is a failure and `error` is null, makes an update error: from `given`, else from the host's
  // last error, else a basic one.
  HRESULT ManageUpdateError(HRESULT code, ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var* features,
                            ZORError* given);
  // Puts the update error on the built feature or, if that is an elementary specification, on the
  // specification that holds it.
  void SetUpdateError(ZORMfErrUpdate* error);
};
