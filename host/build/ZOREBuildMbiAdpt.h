// Host base class behind ZORIBuild: the build driver, and the steps that a build is made of.
//
// A derived class computes in InternalBuild, which calls the steps in the order that suits it: BeforeCreate,
// the report's CreateReport, the operators, BeforeStore, StoreReport; or BeforeDelete and DeleteReport. The
// feature keeps its old result until a report is stored, or deleted after an operator left nothing. The steps
// work on other features than their own too.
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

  // ---- Modes that the behaviour asks for and the host can serve

  ZORBoolean BasicFastRunMode(unsigned int behaviour);
  ZORBoolean ConditionalReportMode(unsigned int behaviour);
  ZORBoolean GenericSmartifyMode(unsigned int behaviour);
  unsigned int GetTopoOperatorMode();

  // ---- Around a procedural report

  // Called before a report is created. After a failure none may be created. Leaves the old result alone.
  HRESULT BeforeCreateProcReport(ZORBaseUnknown* feature, int mode, ZORISpecObject* operated);
  // Called before each store. After a failure nothing may be stored.
  HRESULT BeforeStoreProcReport(ZORBaseUnknown* feature, int mode, ZORISpecObject* operated);
  // Empties the body, unless it has become the result of a feature. The body may be null.
  HRESULT BeforeDeleteProcReport(ZORBaseUnknown* feature, const ZORBody_var& body, int mode,
                                 ZORISpecObject* operated);
  // Whether the result must be computed again; the flag is written every time. FALSE only in conditional
  // mode, when a result stands and nothing that it was made from has changed.
  virtual HRESULT CheckInputResultForConditionalReport(ZORIMfProcReport* report, unsigned int behaviour,
                                                       const ZORListValZORBaseUnknown_var& inputs,
                                                       ZORBoolean& mustReport);
  virtual HRESULT CompareResultBodiesForConditionalReport(ZORBaseUnknown* feature, ZORTopData* data,
                                                          const ZORBody_var& result, const ZORBody_var& old,
                                                          ZORBoolean& same);
  // Body stored before this build; S_OK with null when there was none.
  HRESULT GetOldResultBody(ZORBaseUnknown* feature, ZORBody_var& body);

  // ---- Operators

  // Makes a copy whose faces keep their names.
  HRESULT CopyBody(const ZORBody_var& body, ZORTopData* data, ZORMfStoreProcReportType& store,
                   ZORBody_var& copy);
  // Would simplify the result. This host never does: S_FALSE and null, and the result stays.
  HRESULT SmartifyResultBodies(ZORBaseUnknown* feature, const ZORMbiBuildType& type, ZORTopData* data,
                               const ZORListValZORBaseUnknown_var& inputs,
                               const ZORListValZORBaseUnknown_var& bodies, const ZORBody_var& result,
                               ZORBody_var& smart);
  // Tells the level of the modification that the feature is built with; 0 for null. With a level below 0,
  // callers must refuse the build.
  HRESULT ManageModificationLevel(const ZORSoftwareModification* modification, int& level);

  // ---- Fast run

  // Would compute only what has changed. This host never does: `done` is FALSE, and the body must be created
  // in full.
  HRESULT CreateBodyWithBasicFastRun0(ZORBaseUnknown* feature, const ZORMbiBuildType& type, ZORTopData* data,
                                      const ZORListValZORBaseUnknown_var& inputs,
                                      const ZORListValZORBaseUnknown_var& bodies, ZORBoolean& done,
                                      ZORMfStoreProcReportType& store, ZORBody_var& body);
  HRESULT InitializeFastRunContext(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                   const unsigned int& mode, ZORContextForFastRun* context,
                                   ZORUnicodeString& message);
  // Tells the feature's update data collector the inputs of the report. S_FALSE when the feature has no
  // collector, or one that collects nothing at the moment.
  virtual HRESULT InitUpdateDataCollectorWithProcReportInfos(ZORBaseUnknown* feature,
                                                             const ZORListValZORBaseUnknown_var& inputs);
  // Records what the stored result of the feature was made from.
  HRESULT StoreDataForFastRun(ZORBaseUnknown* feature);

  // ---- Results of features and their names

  // Replaces the feature's result by a copy of the source's, names included. When the source has none, the
  // feature loses its result. `flags`: bits of ZORMbiUpdateScopeAndNode.
  HRESULT UpdateScopeAndNodes(ZORBaseUnknown* feature, ZORBaseUnknown* source,
                              ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                              unsigned int flags = 0);
  // Removes the feature's result with its names, and the one that it has made on another feature, as
  // contributions do. S_OK also when there was none.
  HRESULT DeleteScope(ZORBaseUnknown* feature);

  // ---- Errors

  ZORMfErrUpdate* CreateBadEntryBuildError(const char* file, int line, const char* text);
  ZORMfErrUpdate* CreateInvalidBuilTypeError(const char* file, int line, const char* text);
  ZORMfErrUpdate* CreateInvalidContextForReportError(const char* file, int line, const char* text);
  // After a failure without update error, makes one: of the given error, else of the host's last one, else a
  // basic one.
  HRESULT ManageUpdateError(HRESULT code, ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var* features,
                            ZORError* given);
  // Puts the update error on the feature that CreateUpdateError chooses, before it is raised again.
  void SetUpdateError(ZORMfErrUpdate* error);
};
