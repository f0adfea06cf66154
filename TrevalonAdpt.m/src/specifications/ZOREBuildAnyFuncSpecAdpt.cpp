/*
 * Builds the results to connect (FRTCs) of a specification, on top of either of two base adapters.
 * BuildFRTCs drives the work: it lists the results, calls the step before, builds them through
 * ComputeFRTCs, BuildOrIgnore and ComputeFRTC, and calls the step after. ComputeFRTC collects the
 * inputs and their bodies in a BodyBuild, which calls back into CreateFRTCBody. Several steps
 * answer E_NOTIMPL here as defaults. The conditional report methods decide separately whether an
 * old result can stay, if possible by asking the specification's own report manager.
 */
#include "ZOREBuildAnyFuncSpecAdpt.h"

#include "ArgumentError.h"
#include "BodyBuild.h"
#include "ForcedBehavior.h"
#include "OptionalStep.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonUpdateDataCollectorServices.h"
#include "ZOREBuildQORGeomAdpt.h"
#include "ZORFmManageContribution.h"
#include "ZORIFmConditionalReportMngt.h"
#include "ZORIFmGhostStatus.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIMbiUpdateDataCollector.h"
#include "ZORIMfProcReport.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiUpdateDataCollector.h"
#include "ZORMfErrUpdate.h"

namespace {

// Settled at compile time from the base adapter. It changes ComputeFRTC in the inactive build, the
// comparison option and the handling of a context that answers S_FALSE, and it changes the error
// left by ReturnBadBody.
template <class Base>
constexpr bool IsSurfacic = std::is_base_of_v<ZOREBuildQORGeomAdpt, Base>;

// A missing interface, a failing call and a plain no all count as not being a local modifier.
bool IsALocalModifier(ZORBaseUnknown* specification) {
  const ZORIFmLocalModifier_var modifier(specification);
  ZORBoolean is = FALSE;
  return modifier && Succeeded(modifier->IsALocallModifier(is, nullptr, FALSE)) && is;
}

// Finds the manager that decides whether the results have to be built again. Null when the specification has
// no manager, or collects no changes of its inputs.
ZORIFmConditionalReportMngt_var ReportManagerOf(ZORBaseUnknown* specification) {
  // Starts at 0 so that no manager is used if the call leaves it unwritten.
  unsigned int behavior = 0;
  TrevalonUpdateDataCollectorServices::GetUpdateDataCollectorBehavior(specification, behavior);
  // KeepOldBody says nothing about watching inputs, so it is masked out. A behavior of KeepOldBody
  // alone becomes 0 and gives no manager, while KeepOldBody with one more flag does give one.
  const bool looksAtAnything = behavior & ~ZORMbiUpdateDataCollector_KeepOldBody;
  return looksAtAnything ? ZORIFmConditionalReportMngt_var(specification) : ZORIFmConditionalReportMngt_var();
}

}  // namespace

template <class Base>
unsigned int ZOREBuildAnyFuncSpecAdpt<Base>::BuildBehavior() {
  // Being static, the table is filled at the first call, once for each base adapter. A switch
  // defined later in the process is not noticed.
  static const ForcedBehavior switches[] = {
      {ZORMbiBuildBehavior_BasicFastRun, "ZORMbiBuildBehavior_BasicFastRun",
       IsSwitchDefined("FM_FUNCSPEC_FORCE_BASIC_FASTRUN")},
      {ZORMbiBuildBehavior_ConditionalReport, "ZORMbiBuildBehavior_ConditionalReport",
       IsSwitchDefined("FM_FUNCSPEC_FORCE_CONDITIONAL_REPORT")},
  };
  return WithForced(ZORMbiBuildBehavior_WithVGXTransaction | ZORMbiBuildBehavior_Interrupt, switches, this);
}

template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::GetFRTCContextForParameter(ZORBaseUnknown* frtc,
                                                                   const ZORMbiBuildType&,
                                                                   ZORListValZORBaseUnknown_var&,
                                                                   ZORListValZORISpecAttrKey_var&) {
  return frtc ? E_NOTIMPL : ArgumentError();
}

// ComputeFRTC calls this form, with flags. It empties the flags and relies on the form without
// them, so inputs listed there come with no flags.
template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::GetFRTCContextForReport(ZORBaseUnknown* frtc,
                                                                const ZORMbiBuildType& type,
                                                                ZORListValZORBaseUnknown_var& inputs,
                                                                ZORListValZORUnicodeString& keys,
                                                                ZORRawCollint& flags) {
  flags.RemoveAll();
  return GetFRTCContextForReport(frtc, type, inputs, keys);
}

template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType&,
                                                                ZORListValZORBaseUnknown_var&,
                                                                ZORListValZORUnicodeString&) {
  return frtc ? E_NOTIMPL : ArgumentError();
}

// Default for specifications that make no body. `body` is cleared first, so no body from an
// earlier call can be mistaken for a new one.
template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&,
                                                       ZORTopData* data, const ZORListValZORBaseUnknown_var&,
                                                       const ZORListValZORBaseUnknown_var&,
                                                       ZORMfStoreProcReportType&, ZORBody_var& body) {
  body = nullptr;
  return frtc && data ? E_NOTIMPL : ArgumentError();
}

template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::BeforeComputingFRTCs(const ZORMbiBuildType&,
                                                             const ZORListValZORISpecObject_var&) {
  return E_NOTIMPL;
}

// BuildFRTCs calls this only if ComputeFRTCs has not failed. By then every result has been tried,
// so the statuses have the same length and order as the list of results.
template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::AfterComputingFRTCs(const ZORMbiBuildType&, ZORSoftwareConfiguration*,
                                                            const ZORListValZORISpecObject_var&,
                                                            const ZORRawCollint&, ZORMfErrUpdate*&) {
  return E_NOTIMPL;
}

// The order of this list matters: in ComputeFRTCs, the first result decides whether the others are
// tried.
template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::GetListOfFRTCToCompute(const ZORMbiBuildType&,
                                                               ZORListValZORISpecObject_var& frtcs) const {
  return TrevalonFRTCServices::GetAllFunctionalResultToConnects(this->GetImpl(), frtcs, nullptr, nullptr,
                                                                nullptr, ZORFmManageContribution_Basic);
}

// Apart from the null check, the decision rests on the specification and not on `frtc`, so it is
// the same for each of its results. Without a ghost status the result is built.
template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::IgnoreBuildFRTC(ZORBaseUnknown* frtc, ZORBoolean& ignore) {
  ignore = FALSE;
  if (!frtc) return ArgumentError();
  // A hidden modifier is built all the same, as it still gives the shapes of what it modifies.
  if (IsALocalModifier(this)) return S_OK;

  const ZORIFmGhostStatus_var status(this);
  if (!status) return S_OK;
  ZORBoolean ghost = FALSE;
  // An unreadable status is not taken as hidden: `ignore` stays FALSE, and BuildOrIgnore judges
  // the E_NOTIMPL with IsDone.
  if (Failed(status->GetGhostStatus(ghost))) return E_NOTIMPL;
  ignore = ghost;
  return S_OK;
}

template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::CheckInputResultForConditionalReport(
    ZORIMfProcReport* report, unsigned int behaviour, const ZORListValZORBaseUnknown_var& inputs,
    ZORBoolean& mustReport) {
  // This test has to come before the manager is asked, as a manager that looks only at the inputs
  // could keep a shape that is out of date.
  if (report && this->ConditionalReportMode(behaviour) && IsALocalModifier(this)) {
    // A modifier is built even when its inputs are unchanged, as its shape also depends on which features are
    // off or hidden.
    mustReport = TRUE;
    return S_OK;
  }
  const ZORIFmConditionalReportMngt_var manager = ReportManagerOf(this);
  // Without a report, a manager or the conditional mode, the base adapter decides as it does for
  // other features.
  if (!report || !manager || !this->ConditionalReportMode(behaviour)) {
    return Base::CheckInputResultForConditionalReport(report, behaviour, inputs, mustReport);
  }
  // Building is the answer from here on unless the manager says otherwise. In particular, without
  // an old body there is nothing that could be kept.
  mustReport = TRUE;
  ZORBody_var old;
  if (Failed(this->GetOldResultBody(report, old)) || !old) return S_OK;
  // Opens the transaction anew, as inputs may have been updated since it was opened.
  const ZORIMbiUpdateDataCollector_var collector(this);
  // The transaction is started again only if one could be ended with S_OK, so this doesn't open a
  // transaction where none was ended.
  if (collector && collector->EndUpdateTransaction() == S_OK) collector->StartUpdateTransaction();
  // A manager that can't decide is no reason to fail: the result is built.
  const HRESULT code = manager->CheckInputResultForConditionalReport(report->GetImpl(), behaviour, inputs,
                                                                     mustReport, nullptr);
  // Needed because the manager may have written FALSE before it failed.
  if (Failed(code)) mustReport = TRUE;
  return S_OK;
}

template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::CompareResultBodiesForConditionalReport(ZORBaseUnknown* frtc,
                                                                                ZORTopData* data,
                                                                                const ZORBody_var& result,
                                                                                const ZORBody_var& old,
                                                                                ZORBoolean& same) {
  const ZORIFmConditionalReportMngt_var manager = ReportManagerOf(this);
  if (!manager) return Base::CompareResultBodiesForConditionalReport(frtc, data, result, old, same);
  // The manager takes the old body before the new one, the reverse of this method's own
  // parameters. Swapping them would compile without complaint, as both have the same type.
  const HRESULT code = manager->CompareResultBodies(frtc, data, old, result, same);
  return code == E_NOTIMPL ? S_FALSE : code;  // the manager compares nothing
}

template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::GetContextForParameter(ZORBaseUnknown* feature,
                                                               const ZORMbiBuildType& type,
                                                               ZORListValZORBaseUnknown_var& features,
                                                               ZORListValZORISpecAttrKey_var& keys) {
  return GetFRTCContextForParameter(feature, type, features, keys);
}

// Returns S_OK, S_FALSE when there are no results, or E_FAIL. S_OK does not mean that each result
// was built: a later one may have failed, which only its status tells.
template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::BuildFRTCs(const ZORMbiBuildType& type,
                                                   ZORSoftwareConfiguration* configuration,
                                                   ZORMfErrUpdate*& error,
                                                   ZORListValZORBaseUnknown_var** results) {
  error = nullptr;
  if (!configuration) return ArgumentError();

  ZORListValZORISpecObject_var frtcs;
  ZORRawCollint statuses;
  HRESULT code = GetListOfFRTCToCompute(type, frtcs);
  if (Succeeded(code)) {
    code = BeforeComputingFRTCs(type, frtcs);
    // If IsDone accepts the answer of the step before, the code of ComputeFRTCs replaces it. If
    // not, nothing is built and the step's own code goes on to the tests below.
    if (IsDone(code)) code = ComputeFRTCs(frtcs, type, configuration, error, results, statuses);
  }
  if (Failed(code)) {
    // An update error that a step has already made is more precise, so the general one is left
    // only when there is none.
    if (!error) code = ReturnBadBody(code);
    // Makes an update error, unless there is one already.
    this->ManageUpdateError(code, error, nullptr, nullptr);
    return E_FAIL;
  }
  // Runs even when the list was empty. If this step is not done the answer is E_FAIL, but no
  // update error is made for it here.
  return IsDone(AfterComputingFRTCs(type, configuration, frtcs, statuses, error)) ? code : E_FAIL;
}

// Builds the results one after the other. If the first result fails, the others aren't built, and the answer
// is E_FAIL. Otherwise all are tried, and the answer is S_OK even if some of them fail. S_FALSE: there are no
// results.
template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::ComputeFRTCs(const ZORListValZORISpecObject_var& frtcs,
                                                     const ZORMbiBuildType& type,
                                                     ZORSoftwareConfiguration* configuration,
                                                     ZORMfErrUpdate*& error,
                                                     ZORListValZORBaseUnknown_var** results,
                                                     ZORRawCollint& statuses) {
  // Starts as a failure and turns to S_OK at the first result that is neither refused nor failed;
  // it never turns back. Built, Failed, Ignored gives S_OK with three statuses, while Failed at
  // the start gives E_FAIL with one status and ends the loop.
  HRESULT code = frtcs.Size() ? E_FAIL : S_FALSE;
  for (const ZORISpecObject_var& frtc : frtcs) {
    const FRTCBuildStatus status = BuildOrIgnore(frtc, type, configuration, error, results);
    statuses.Append(status);
    if (status != FRTCBuildStatus_Refused && status != FRTCBuildStatus_Failed) code = S_OK;
    if (Failed(code)) break;
  }
  return code;
}

// Turns the outcome for one result into a status. Ignored and NothingDone are no failures for
// ComputeFRTCs, so a hidden first result doesn't keep the others from being tried.
template <class Base>
typename ZOREBuildAnyFuncSpecAdpt<Base>::FRTCBuildStatus ZOREBuildAnyFuncSpecAdpt<Base>::BuildOrIgnore(
    ZORISpecObject* frtc, const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
    ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) {
  ZORBoolean ignore = FALSE;
  if (!frtc || !IsDone(IgnoreBuildFRTC(frtc, ignore))) return FRTCBuildStatus_Refused;
  if (ignore) return FRTCBuildStatus_Ignored;

  const HRESULT code = ComputeFRTC(frtc, type, configuration, error, results);
  if (Failed(code)) return FRTCBuildStatus_Failed;
  // Success codes other than S_OK, such as the S_FALSE of a context that leaves the result as it
  // is, mean that nothing was done.
  return code == S_OK ? FRTCBuildStatus_Built : FRTCBuildStatus_NothingDone;
}

template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::ComputeFRTC(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                                    ZORSoftwareConfiguration* configuration,
                                                    ZORMfErrUpdate*& error,
                                                    ZORListValZORBaseUnknown_var** results) {
  if (!frtc || !configuration) return ArgumentError();
  // The build holds the inputs, keys, flags and bodies that are filled in below. The two callbacks
  // refer to them and to the parameters by reference, so the build must run before this method
  // returns.
  BodyBuild build{.adapter = *this,
                  .feature = frtc,
                  .type = type,
                  .configuration = configuration,
                  .behavior = BuildBehavior(),
                  .failsWithComparison = IsSurfacic<Base>};
  // While a surfacic specification is off, its results to connect stay as they are.
  if (IsSurfacic<Base>) build.behavior &= ~ZORMbiBuildBehavior_DelegateInactiveBuild;
  const HRESULT context = GetFRTCContextForReport(frtc, type, build.inputs, build.keys, build.flags);
  if (!IsSurfacic<Base> && Succeeded(context) && context != S_OK) return context;  // the result stays
  // The context's code is passed along, even when it is a failure, so ReadInputBodies is where a
  // failed or unimplemented context is dealt with.
  if (Failed(ReadInputBodies(*this, "GetFRTCContextForReport", context, build.inputs, build.bodies, error))) {
    return E_FAIL;
  }
  // A failure is turned into a general error here, close to where it happened. Success codes reach
  // the build unchanged.
  build.create = [&](ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& body) {
    const HRESULT code = CreateFRTCBody(frtc, type, data, build.inputs, build.bodies, store, body);
    return Failed(code) ? ReturnBadBody(code) : code;
  };
  // Unlike `create`, this way adds bodies to the caller's list and returns a failure of
  // CreateFRTCBody without going through ReturnBadBody.
  build.createForCaller = [&](ZORTopData* data) {
    return CreateFRTCBodiesForSpecificBuild(frtc, type, data, build.inputs, build.bodies, results);
  };
  return build.Run(error);
}

template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::CreateFRTCBodiesForSpecificBuild(
    ZORBaseUnknown* frtc, const ZORMbiBuildType& type, ZORTopData* data,
    const ZORListValZORBaseUnknown_var& inputs, const ZORListValZORBaseUnknown_var& bodies,
    ZORListValZORBaseUnknown_var** results) {
  // `results` may be null in a normal build, as it is handed down unchecked from BuildFRTCs; only
  // this way of building needs it.
  if (!data || !results) return ArgumentError();
  const auto create = [&](ZORMfStoreProcReportType& store, ZORBody_var& body) {
    return CreateFRTCBody(frtc, type, data, inputs, bodies, store, body);
  };
  return AppendCreatedBody(create, *results);
}

// Leaves a general error as the last error, unless the step that failed has left its own. Surfacic
// specifications only return the code.
template <class Base>
HRESULT ZOREBuildAnyFuncSpecAdpt<Base>::ReturnBadBody(HRESULT code) {
  // For other specifications the incoming code is dropped: what ReturnError_Manage returns for
  // E_FAIL takes its place.
  if constexpr (IsSurfacic<Base>) return code;
  ZORError* error =
      TrevalonErrorObjServices::NewError_0066_ComputingErrorBadFRTCBodyCreation(__FILE__, __LINE__, this, "");
  code = ZORMbiErrorServices::ReturnError_Manage(__FILE__, __LINE__, E_FAIL, this, error);
  if (error) error->Flush();
  return code;
}

// The template's members are defined in this source file, so other files can link only against the
// two instantiations made here. A further base adapter needs its own line.
template class ZOREBuildAnyFuncSpecAdpt<ZOREBuildFmAdpt>;
template class ZOREBuildAnyFuncSpecAdpt<ZOREBuildQORGeomAdpt>;
