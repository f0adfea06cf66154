#include "ZOREBuildShapeContributionAdpt.h"

#include "ArgumentError.h"
#include "BuildTrace.h"
#include "TrevalonBuildServices.h"
#include "TrevalonGNServices.h"
#include "ZORBody.h"
#include "ZORIShapeInOutAccess.h"
#include "ZORISpecObject.h"
#include "ZORMbiBooleanOperationType.h"
#include "ZORMfKeyNone.h"
#include "ZORSoftwareModification.h"

namespace {

const ZORSoftwareModification s_shapeContribution(IID::Parse("{85F8C7CF-3091-468F-81B0-5C5900831091}"), 1);

}  // namespace

HRESULT ZOREBuildShapeContributionAdpt::GetContextForReport(ZORListValZORBaseUnknown_var& inputs,
                                                            ZORListValZORUnicodeString& keys,
                                                            ZORISpecObject_var& operated,
                                                            ZORBoolean& hasResultIn) {
  operated = nullptr;
  hasResultIn = FALSE;
  const ZORIShapeInOutAccess_var access(this);
  ZORISpecObject_var resultIn;
  if (!access || Failed(access->GetResultIn(resultIn.Receive()))) return E_FAIL;
  // Nothing enters the contribution, so its result will be a copy of its shape. The caller deletes the old
  // result before that.
  if (!resultIn) return access->GetResultOut(operated.Receive());

  inputs.Append(resultIn);
  keys.Append(MfKeyNone);
  ZORBody_var body;
  hasResultIn = Succeeded(TrevalonGNServices::GetBody(resultIn, body)) && body;
  return S_OK;
}

HRESULT ZOREBuildShapeContributionAdpt::GetOperatedFeature(ZORISpecObject_var& operated, int& kind,
                                                           ZORISpecObject_var& second) {
  operated = second = nullptr;
  kind = 0;
  const ZORIShapeInOutAccess_var access(this);
  if (!access) return E_FAIL;
  // 1: the body goes to `operated`.
  kind = 1;
  return access->GetResultOut(operated.Receive());
}

// Adds the contribution's own shape to the solid that enters the contribution.
HRESULT ZOREBuildShapeContributionAdpt::CreateResultingBody(ZORTopData* data,
                                                            const ZORListValZORBaseUnknown_var& inputs,
                                                            const ZORListValZORBaseUnknown_var& bodies,
                                                            ZORBody* shape, ZORMfStoreProcReportType& store,
                                                            ZORBody_var& result) {
  result = nullptr;
  store = ZORMfStoreProcReportType_Default;
  if (!data || !shape) return ArgumentError();

  TraceBuild("+  >>> Start BuildResultOUT");
  DumpSpecInfosDebug();
  int level = 0;
  // A level below 0 refuses the build.
  if (Failed(ManageModificationLevel(&s_shapeContribution, level)) || level < 0) return E_FAIL;

  const ZORBody_var resultIn(bodies.Size() == 1 ? bodies[1] : ZORBaseUnknown_var());
  const HRESULT code = TrevalonBuildServices::CreateBooleanOperation(this, data, resultIn, ZORBody_var(shape),
                                                                     ZORMbiBooleanOperationType_Add,
                                                                     GetTopoOperatorMode(), store, result);
  TraceBuild("-  <<< End BuildResultOUT Created Scope/ZORBody", result.Get(),
             " By Boolean Operation From ResultIn Scope/ZORBody", inputs[1].Get(), " And Shape Scope/ZORBody",
             shape);
  return code;
}
