#include "BodyBuild.h"

#include "CallersList.h"
#include "Flags.h"
#include "TrevalonGeometryServices.h"
#include "ZOREBuildMbiAdpt.h"
#include "ZORIMfProcReport.h"
#include "ZORISpecObject.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORTopData.h"
#include "ZORVGXJournalList.h"

HRESULT BodyBuild::Run(ZORMfErrUpdate*& error) const {
  switch (type) {
    case ZORMbiBuildType_Standard:
      return RunInReport(error);
    // The feature is off. It is built all the same only if its type asks for that, as modifiers do.
    case ZORMbiBuildType_Inactive:
      return HasFlags(behavior, ZORMbiBuildBehavior_DelegateInactiveBuild) ? RunInReport(error) : S_OK;
    case ZORMbiBuildType_Specific:
      return RunForCaller();
    case ZORMbiBuildType_Light:
      if (!error) {
        error = adapter.CreateInvalidBuilTypeError(__FILE__, __LINE__, "Light Build not yet implemented");
      }
      return E_FAIL;
    case ZORMbiBuildType_Invalid:
      if (!error) {
        error = adapter.CreateInvalidBuilTypeError(__FILE__, __LINE__,
                                                   "Invalid Build Type : Bad Build type management");
      }
      return E_FAIL;
  }
  return E_FAIL;
}

// Makes the body for the caller alone. The feature keeps its result.
HRESULT BodyBuild::RunForCaller() const {
  ZORVGXJournalList journal(configuration);
  ZORTopData data(configuration, &journal);
  return createForCaller(&data);
}

HRESULT BodyBuild::RunInReport(ZORMfErrUpdate*& error) const {
  if (alwaysChecksInputs || IsConditional()) {
    const ZORIMfProcReport_var report(feature);
    ZORBoolean mustReport = FALSE;
    if (!report ||
        Failed(adapter.CheckInputResultForConditionalReport(report, behavior, inputs, mustReport))) {
      return E_FAIL;
    }
    // Nothing that the body is made from has changed: the last result stays.
    if (!mustReport) return S_OK;
  }
  return BuildInReport({.adapter = adapter,
                        .feature = feature,
                        .configuration = configuration,
                        .inputs = inputs,
                        .bodies = bodies,
                        .reported = inputs,
                        .keys = keys,
                        .flags = flags,
                        .keepsFastRunData = true,
                        .keepsResultWithoutBody = keepsResultWithoutBody},
                       error, [&](ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& body) {
                         return Create(data, store, body);
                       });
}

bool BodyBuild::IsConditional() const {
  return type == ZORMbiBuildType_Standard && adapter.ConditionalReportMode(behavior);
}

HRESULT BodyBuild::Create(ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& body) const {
  // A fast run computes only what has changed. When it can't, the body is made in full below.
  if (adapter.BasicFastRunMode(behavior)) {
    ZORBoolean madeByFastRun = FALSE;
    const HRESULT code =
        adapter.CreateBodyWithBasicFastRun0(feature, type, data, inputs, bodies, madeByFastRun, store, body);
    if (Failed(code)) return code;
    if (madeByFastRun) return S_OK;
  }
  HRESULT code = adapter.InitUpdateDataCollectorWithProcReportInfos(feature, inputs);
  if (Failed(code)) return code;

  code = create(data, store, body);
  if (Failed(code) || !body) return code;

  code = Smartify(data, body);
  if (Failed(code) || !IsConditional()) return code;
  const HRESULT compared = CompareWithOldResult(data, body);
  return failsWithComparison && Failed(compared) ? compared : code;
}

// Puts the simplified body in place of the result. When the host makes none, the result stays.
HRESULT BodyBuild::Smartify(ZORTopData* data, ZORBody_var& body) const {
  if (!adapter.GenericSmartifyMode(behavior)) return S_OK;
  ZORBody_var smart;
  const HRESULT code = adapter.SmartifyResultBodies(feature, type, data, inputs, bodies, body, smart);
  if (code != S_OK) return code;
  std::swap(body, smart);
  return TrevalonGeometryServices::RemoveBody(smart, nullptr);  // after the swap, the unsimplified body
}

// Compares the result with that of the last build. A specification may remember whether they are the same:
// see ZORIFmConditionalReportMngt.
HRESULT BodyBuild::CompareWithOldResult(ZORTopData* data, const ZORBody_var& body) const {
  ZORBody_var old;
  ZORBoolean same = FALSE;
  const HRESULT code = adapter.GetOldResultBody(feature, old);
  return Failed(code) || !old
             ? code
             : adapter.CompareResultBodiesForConditionalReport(feature, data, body, old, same);
}

HRESULT AppendCreatedBody(
    const std::function<HRESULT(ZORMfStoreProcReportType& store, ZORBody_var& body)>& create,
    ZORListValZORBaseUnknown_var*& results) {
  ZORMfStoreProcReportType store{};
  ZORBody_var body;
  if (Failed(create(store, body)) || !body) return E_FAIL;
  CallersList(results).Append(body);
  return S_OK;
}
