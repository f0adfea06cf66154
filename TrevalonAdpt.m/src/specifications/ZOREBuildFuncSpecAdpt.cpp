#include "ZOREBuildFuncSpecAdpt.h"

#include "ArgumentError.h"
#include "BodyBuild.h"
#include "OptionalStep.h"
#include "TrevalonBuildServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonUpdateDataCollectorServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZOREnvironment.h"
#include "ZORFmManageContribution.h"
#include "ZORIFmConditionalReportMngt.h"
#include "ZORIFmGhostStatus.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORIMfProcReport.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"
#include "ZORTrace.h"

namespace {

bool IsDefined(const char* variable) { return ZORGetEnvValue(variable) == 0; }

// Development switches that force a behaviour on all specifications, and say so.
struct ForcedBehavior {
  unsigned int behavior;
  const char* text;
  bool isForced;
};

const std::array<ForcedBehavior, 3>& ForcedBehaviors() {
  static const std::array<ForcedBehavior, 3> behaviors{{
      {ZORMbiBuildBehavior_BasicFastRun,
       "*** FORCE ZORMbiBuildBehavior_BasicFastRun on BuildBehavior *** on ",
       IsDefined("FM_FUNCSPEC_FORCE_BASIC_FASTRUN")},
      {ZORMbiBuildBehavior_ConditionalReport,
       "*** FORCE ZORMbiBuildBehavior_ConditionalReport on BuildBehavior *** on ",
       IsDefined("FM_FUNCSPEC_FORCE_CONDITIONAL_REPORT")},
      {ZORMbiBuildBehavior_GenericSmartifyAuthorized,
       "*** FORCE ZORMbiBuildBehavior_GenericSmartifyAuthorized on BuildBehavior *** on ",
       IsDefined("FM_FUNCSPEC_FORCE_GENERIC_SMARTIFY")},
  }};
  return behaviors;
}

void TraceForcedBehavior(const char* text, ZORBaseUnknown* feature) {
  ZORTrace(ZORTraceKind::Information, text + ZOREFunctionalDebugServicesAdpt::DumpOBJ(feature, 0) + "\n");
}

bool IsALocalModifier(ZORBaseUnknown* specification) {
  const ZORIFmLocalModifier_var modifier(specification);
  ZORBoolean is = FALSE;
  return modifier && Succeeded(modifier->IsALocallModifier(is, nullptr, FALSE)) && is;
}

// Null when it has nothing to decide on.
ZORIFmConditionalReportMngt_var ReportManagerOf(ZORBaseUnknown* specification) {
  unsigned int looksAt = 0;
  TrevalonUpdateDataCollectorServices::GetUpdateDataCollectorBehavior(specification, looksAt);
  return looksAt ? ZORIFmConditionalReportMngt_var(specification) : ZORIFmConditionalReportMngt_var();
}

}  // namespace

unsigned int ZOREBuildFuncSpecAdpt::BuildBehavior() {
  unsigned int behavior = ZORMbiBuildBehavior_WithVGXTransaction | ZORMbiBuildBehavior_Interrupt;
  for (const ForcedBehavior& forced : ForcedBehaviors()) {
    if (!forced.isForced) continue;
    behavior |= forced.behavior;
    TraceForcedBehavior(forced.text, this);
  }
  return behavior;
}

HRESULT ZOREBuildFuncSpecAdpt::RequireGenericSmartifyResultBodies(ZORBoolean& required) const {
  static const bool isForced = IsDefined("FM_FUNCSPEC_REQUIRE_GENERIC_SMARTIFY");
  required = isForced;
  if (!isForced) return E_NOTIMPL;
  TraceForcedBehavior("*** FORCE RequireGenericSmartifyResultBodies == TRUE  &   *** on ", GetImpl());
  return S_OK;
}

HRESULT ZOREBuildFuncSpecAdpt::CheckInputResultForConditionalReport(
    ZORIMfProcReport* report, unsigned int behaviour, const ZORListValZORBaseUnknown_var& inputs,
    ZORBoolean& mustReport) {
  if (report && ConditionalReportMode(behaviour) && IsALocalModifier(this)) {
    mustReport = TRUE;  // what it gives depends on who is at work, and no attribute tells that
    return S_OK;
  }
  const ZORIFmConditionalReportMngt_var manager = ReportManagerOf(this);
  if (!report || !manager || !ConditionalReportMode(behaviour)) {
    return ZOREBuildMbiAdpt::CheckInputResultForConditionalReport(report, behaviour, inputs, mustReport);
  }
  mustReport = TRUE;
  ZORBody_var old;
  if (Failed(GetOldResultBody(report, old)) || !old) return S_OK;
  // A manager that can't decide is no reason to fail: the result is built.
  const HRESULT code = manager->CheckInputResultForConditionalReport(report->GetImpl(), behaviour, inputs,
                                                                     mustReport, nullptr);
  if (Failed(code)) mustReport = TRUE;
  return S_OK;
}

HRESULT ZOREBuildFuncSpecAdpt::CompareResultBodiesForConditionalReport(ZORBaseUnknown* frtc, ZORTopData* data,
                                                                       const ZORBody_var& result,
                                                                       const ZORBody_var& old,
                                                                       ZORBoolean& same) {
  const ZORIFmConditionalReportMngt_var manager = ReportManagerOf(this);
  return manager ? manager->CompareResultBodies(frtc, data, old, result, same)
                 : ZOREBuildMbiAdpt::CompareResultBodiesForConditionalReport(frtc, data, result, old, same);
}

HRESULT ZOREBuildFuncSpecAdpt::CheckAlgorithmConfiguration(ZORError** error) {
  if (error) *error = nullptr;
  const ZORIFmUpgradeMngt_var upgrade(this);
  return upgrade ? upgrade->CheckAlgorithmConfiguration(error) : S_OK;
}

HRESULT ZOREBuildFuncSpecAdpt::GetFRTCContextForParameter(ZORBaseUnknown* frtc, const ZORMbiBuildType&,
                                                          ZORListValZORBaseUnknown_var&,
                                                          ZORListValZORISpecAttrKey_var&) {
  return frtc ? E_NOTIMPL : ArgumentError();
}

HRESULT ZOREBuildFuncSpecAdpt::GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                                       ZORListValZORBaseUnknown_var& inputs,
                                                       ZORListValZORUnicodeString& keys,
                                                       ZORRawCollint& flags) {
  flags.RemoveAll();
  return GetFRTCContextForReport(frtc, type, inputs, keys);
}

HRESULT ZOREBuildFuncSpecAdpt::GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType&,
                                                       ZORListValZORBaseUnknown_var&,
                                                       ZORListValZORUnicodeString&) {
  return frtc ? E_NOTIMPL : ArgumentError();
}

HRESULT ZOREBuildFuncSpecAdpt::CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                                              const ZORListValZORBaseUnknown_var&,
                                              const ZORListValZORBaseUnknown_var&, ZORMfStoreProcReportType&,
                                              ZORBody_var& body) {
  body = nullptr;
  return frtc && data ? E_NOTIMPL : ArgumentError();
}

HRESULT ZOREBuildFuncSpecAdpt::BeforeComputingFRTCs(const ZORMbiBuildType&,
                                                    const ZORListValZORISpecObject_var&) {
  return E_NOTIMPL;
}

HRESULT ZOREBuildFuncSpecAdpt::AfterComputingFRTCs(const ZORMbiBuildType&, ZORSoftwareConfiguration*,
                                                   const ZORListValZORISpecObject_var&, const ZORRawCollint&,
                                                   ZORMfErrUpdate*&) {
  return E_NOTIMPL;
}

HRESULT ZOREBuildFuncSpecAdpt::GetListOfFRTCToCompute(const ZORMbiBuildType&,
                                                      ZORListValZORISpecObject_var& frtcs) const {
  return TrevalonFRTCServices::GetAllFunctionalResultToConnects(GetImpl(), frtcs, nullptr, nullptr, nullptr,
                                                                ZORFmManageContribution_Basic);
}

HRESULT ZOREBuildFuncSpecAdpt::IgnoreBuildFRTC(ZORBaseUnknown* frtc, ZORBoolean& ignore) {
  ignore = FALSE;
  if (!frtc) return ArgumentError();
  if (IsALocalModifier(this)) return S_OK;

  const ZORIFmGhostStatus_var status(this);
  if (!status) return S_OK;
  ZORBoolean ghost = FALSE;
  if (Failed(status->GetGhostStatus(ghost))) return E_NOTIMPL;
  ignore = ghost;
  return S_OK;
}

HRESULT ZOREBuildFuncSpecAdpt::GetContextForParameter(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                                      ZORListValZORBaseUnknown_var& features,
                                                      ZORListValZORISpecAttrKey_var& keys) {
  return GetFRTCContextForParameter(feature, type, features, keys);
}

HRESULT ZOREBuildFuncSpecAdpt::GetStreamFastRunAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key,
                                                       unsigned char flag) const {
  if (!feature || !key) return ArgumentError();
  *key = nullptr;
  return TrevalonBuildServices::GetKeyStreamFastRunAttrKey(feature, key, flag);
}

HRESULT ZOREBuildFuncSpecAdpt::InternalBuild(const ZORMbiBuildType& type,
                                             ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                                             ZORListValZORBaseUnknown_var** results) {
  error = nullptr;
  if (!configuration) return ArgumentError();

  ZORListValZORISpecObject_var frtcs;
  ZORRawCollint statuses;
  HRESULT code = GetListOfFRTCToCompute(type, frtcs);
  if (Succeeded(code)) {
    code = BeforeComputingFRTCs(type, frtcs);
    if (IsDone(code)) code = ComputeFRTCs(frtcs, type, configuration, error, results, statuses);
  }
  if (Failed(code)) {
    if (!error) code = ReturnBadBody();  // a specification without result has told no cause
    ManageUpdateError(code, error, nullptr, nullptr);
    return E_FAIL;
  }
  return IsDone(AfterComputingFRTCs(type, configuration, frtcs, statuses, error)) ? code : E_FAIL;
}

// A failure ends the build as long as nothing was built; after that every result gets its chance.
HRESULT ZOREBuildFuncSpecAdpt::ComputeFRTCs(const ZORListValZORISpecObject_var& frtcs,
                                            const ZORMbiBuildType& type,
                                            ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                                            ZORListValZORBaseUnknown_var** results, ZORRawCollint& statuses) {
  HRESULT code = frtcs.Size() ? E_FAIL : S_FALSE;
  for (const ZORISpecObject_var& frtc : frtcs) {
    const FRTCBuildStatus status = BuildOrIgnore(frtc, type, configuration, error, results);
    statuses.Append(status);
    if (status != FRTCBuildStatus_Refused && status != FRTCBuildStatus_Failed) code = S_OK;
    if (Failed(code)) break;
  }
  return code;
}

ZOREBuildFuncSpecAdpt::FRTCBuildStatus ZOREBuildFuncSpecAdpt::BuildOrIgnore(
    ZORISpecObject* frtc, const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
    ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) {
  ZORBoolean ignore = FALSE;
  if (!frtc || !IsDone(IgnoreBuildFRTC(frtc, ignore))) return FRTCBuildStatus_Refused;
  if (ignore) return FRTCBuildStatus_Ignored;

  const HRESULT code = ComputeFRTC(frtc, type, configuration, error, results);
  if (Failed(code)) return FRTCBuildStatus_Failed;
  return code == S_OK ? FRTCBuildStatus_Built : FRTCBuildStatus_NothingDone;
}

HRESULT ZOREBuildFuncSpecAdpt::ComputeFRTC(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                           ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                                           ZORListValZORBaseUnknown_var** results) {
  if (!frtc || !configuration) return ArgumentError();
  BodyBuild build{.adapter = *this,
                  .feature = frtc,
                  .type = type,
                  .configuration = configuration,
                  .behavior = BuildBehavior()};
  const HRESULT context = GetFRTCContextForReport(frtc, type, build.inputs, build.keys, build.flags);
  if (Succeeded(context) && context != S_OK) return context;
  if (Failed(ReadInputBodies(*this, "GetFRTCContextForReport", context, build.inputs, build.bodies, error))) {
    return E_FAIL;
  }
  build.create = [&](ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& body) {
    const HRESULT code = CreateFRTCBody(frtc, type, data, build.inputs, build.bodies, store, body);
    return Failed(code) ? ReturnBadBody() : code;
  };
  build.createForCaller = [&](ZORTopData* data) {
    return CreateFRTCBodiesForSpecificBuild(frtc, type, data, build.inputs, build.bodies, results);
  };
  return build.Run(error);
}

HRESULT ZOREBuildFuncSpecAdpt::CreateFRTCBodiesForSpecificBuild(ZORBaseUnknown* frtc,
                                                                const ZORMbiBuildType& type, ZORTopData* data,
                                                                const ZORListValZORBaseUnknown_var& inputs,
                                                                const ZORListValZORBaseUnknown_var& bodies,
                                                                ZORListValZORBaseUnknown_var** results) {
  if (!data || !results) return ArgumentError();
  const auto create = [&](ZORMfStoreProcReportType& store, ZORBody_var& body) {
    return CreateFRTCBody(frtc, type, data, inputs, bodies, store, body);
  };
  return AppendCreatedBody(create, *results);
}

// The cause told by whoever made the body wins over the general error.
HRESULT ZOREBuildFuncSpecAdpt::ReturnBadBody() {
  ZORError* error =
      TrevalonErrorObjServices::NewError_0066_ComputingErrorBadFRTCBodyCreation(__FILE__, __LINE__, this, "");
  const HRESULT code = ZORMbiErrorServices::ReturnError_Manage(__FILE__, __LINE__, E_FAIL, this, error);
  if (error) error->Flush();
  return code;
}
