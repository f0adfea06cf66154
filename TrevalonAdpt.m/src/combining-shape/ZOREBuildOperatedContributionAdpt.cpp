#include "ZOREBuildOperatedContributionAdpt.h"

#include "ArgumentError.h"
#include "BuildInReport.h"
#include "BuildTrace.h"
#include "TrevalonAlgoConfigInternalServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonServices.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIShapeInOutAccess.h"
#include "ZORISpecObject.h"
#include "ZORMfKeyNone.h"
#include "ZORTopData.h"

// Ends an upgrade of the algorithms, if one was started.
HRESULT ZOREBuildOperatedContributionAdpt::CheckAlgorithmConfiguration(ZORError** error) {
  if (error) *error = nullptr;
  return TrevalonAlgoConfigInternalServices::AfterUpgradeAlgorithmConfiguration(this, nullptr);
}

HRESULT ZOREBuildOperatedContributionAdpt::GetContextForReport(ZORListValZORBaseUnknown_var&,
                                                               ZORListValZORUnicodeString&,
                                                               ZORISpecObject_var& operated,
                                                               ZORBoolean& hasResultIn) {
  operated = nullptr;
  hasResultIn = FALSE;
  return E_NOTIMPL;
}

HRESULT ZOREBuildOperatedContributionAdpt::CreateResultingBody(
    ZORTopData* data, const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&,
    ZORBody* shape, ZORMfStoreProcReportType& store, ZORBody_var& result) {
  result = nullptr;
  store = ZORMfStoreProcReportType_Default;
  return data && shape ? E_NOTIMPL : ArgumentError();
}

HRESULT ZOREBuildOperatedContributionAdpt::GetOperatedFeature(ZORISpecObject_var& operated, int& kind,
                                                              ZORISpecObject_var& second) {
  operated = second = nullptr;
  kind = 0;
  return E_NOTIMPL;
}

HRESULT ZOREBuildOperatedContributionAdpt::InternalBuild(const ZORMbiBuildType&,
                                                         ZORSoftwareConfiguration* configuration,
                                                         ZORMfErrUpdate*& error,
                                                         ZORListValZORBaseUnknown_var**) {
  error = nullptr;
  if (!configuration) return ArgumentError();

  ZORListValZORBaseUnknown_var inputs, bodies;
  ZORListValZORUnicodeString keys;
  ZORISpecObject_var operated;
  ZORBoolean hasResultIn = FALSE;
  const HRESULT context = GetContextForReport(inputs, keys, operated, hasResultIn);
  if (Failed(ReadInputBodies(*this, "GetContextForReport", context, inputs, bodies, error))) return E_FAIL;

  FM_CopyScopeMode mode = FM_CopyScopeMode_None;
  if (Failed(BuildShape(configuration, mode, error))) return E_FAIL;
  // The old result is deleted only now: if the shape couldn't be built, the last good result stays.
  if (operated && Failed(DeleteScope(operated))) return E_FAIL;
  // The contribution's own shape is combined with what enters the contribution. The result is only a copy if
  // `hasResultIn` is FALSE, if there is no own shape, or if this shape is a copy of what enters.
  if (!hasResultIn) return CopyBodyShape(configuration, error);

  ZORBody_var shape;
  TrevalonGNServices::GetBody(this, shape);
  if (!shape) return CopyBodyResultIN(configuration, error);
  if (mode == FM_CopyScopeMode_ResultIN) return CopyBodyShape(configuration, error);
  if (mode != FM_CopyScopeMode_FRTC) return E_FAIL;
  return BooleanOperationWithContext(configuration, inputs, keys, bodies, shape, error);
}

// Makes the contribution's own shape. It is a copy of the specification's shape or, when the specification
// takes no part, of the result that enters the contribution; `mode` tells which. When there is nothing to
// copy, the old shape is deleted.
HRESULT ZOREBuildOperatedContributionAdpt::BuildShape(ZORSoftwareConfiguration* configuration,
                                                      FM_CopyScopeMode& mode, ZORMfErrUpdate*& error) {
  TraceBuild("+  >>> Start BuildShape");
  DumpSpecInfosDebug();
  ZORISpecObject_var source;
  if (Failed(GetScopeAccessRef(mode, &source.Receive(), error))) return E_FAIL;
  if (!source) {
    TraceBuild("-  <<< End BuildShape Delete Scope/ZORBody");
    return DeleteScope(this);
  }
  const HRESULT code = UpdateScopeAndNodes(this, source, configuration, error,
                                           ZORMbiUpdateScopeAndNode_ManageDelegatedBRepFeatureAtUpdate);
  TraceBuild("-  <<< End BuildShape Created Scope/ZORBody", this, " From Scope/ZORBody", source.Get());
  return code;
}

HRESULT ZOREBuildOperatedContributionAdpt::CopyBodyShape(ZORSoftwareConfiguration* configuration,
                                                         ZORMfErrUpdate*& error) {
  return CopyToResultOut(this, configuration, error);
}

HRESULT ZOREBuildOperatedContributionAdpt::CopyBodyResultIN(ZORSoftwareConfiguration* configuration,
                                                            ZORMfErrUpdate*& error) {
  ZORISpecObject_var resultIn;
  if (Failed(TrevalonBasicServices::GetResultIn(this, &resultIn.Receive()))) return E_FAIL;
  return CopyToResultOut(resultIn, configuration, error);
}

// Copies the shape of the source into the feature that holds the contribution's result. Without a source, or
// with an empty one, that feature loses its shape.
HRESULT ZOREBuildOperatedContributionAdpt::CopyToResultOut(ZORBaseUnknown* source,
                                                           ZORSoftwareConfiguration* configuration,
                                                           ZORMfErrUpdate*& error) {
  ZORISpecObject_var resultOut;
  const ZORIShapeInOutAccess_var access(this);
  if (!access || Failed(access->GetResultOut(resultOut.Receive())) || !resultOut) return E_FAIL;

  ZORBoolean hasScope = FALSE;
  ZORBoolean sameScope = FALSE;
  if (source && (Failed(TrevalonGNServices::HasAScope(source, hasScope)) ||
                 Failed(TrevalonGNServices::HasSameScope(source, resultOut, sameScope)))) {
    return E_FAIL;
  }
  if (sameScope) return S_OK;
  if (!hasScope) {
    TraceBuild("+  >>> Start  DeleteScope ShapeContribution ResultOut", resultOut.Get(), " Of", source);
    const HRESULT code = DeleteScope(resultOut);
    TraceBuild("-  <<< End DeleteScope ShapeContribution ResultOut Scope/ZORBody", resultOut.Get());
    return code;
  }
  TraceBuild("+  >>> Start  UpdateScopeAndNodes ShapeContribution ResultOut");
  const HRESULT code = UpdateScopeAndNodes(resultOut, source, configuration, error,
                                           ZORMbiUpdateScopeAndNode_ManageDelegatedBRepFeatureAtUpdate);
  TraceBuild("-  <<< End  UpdateScopeAndNodes ShapeContribution ResultOut Scope/ZORBody", resultOut.Get(),
             " From ShapeContribution Scope/ZORBody", source);
  return code;
}

// Combines what enters the contribution with the contribution's own shape, in a report that tells how the
// faces of the result came about.
HRESULT ZOREBuildOperatedContributionAdpt::BooleanOperationWithContext(
    ZORSoftwareConfiguration* configuration, const ZORListValZORBaseUnknown_var& inputs,
    const ZORListValZORUnicodeString& keys, const ZORListValZORBaseUnknown_var& bodies,
    const ZORBody_var& shape, ZORMfErrUpdate*& error) {
  // The body goes to `operated` if the kind is 1, and to `second` if it is 2. The report finds `operated`
  // itself (see ZORIMfProcReport.h), so it is only given `second`.
  ZORISpecObject_var operated, second;
  int kind = 0;
  if (Failed(GetOperatedFeature(operated, kind, second))) return E_FAIL;
  const ZORISpecObject_var& receiver = operated ? operated : second;
  if (receiver && Failed(BeforeCreateProcReport(receiver, 0, nullptr))) return E_FAIL;

  ZORListValZORBaseUnknown_var reported;
  ZORListValZORUnicodeString reportedKeys;
  // The contribution's own shape is an input, too.
  reported.Append(this);
  reported.Append(inputs);
  reportedKeys.Append(MfKeyNone);
  reportedKeys.Append(keys);

  return BuildInReport(
      {.adapter = *this,
       .feature = this,
       .configuration = configuration,
       .mode = kind,
       .operated = second,
       .inputs = inputs,
       .bodies = bodies,
       .shape = shape,
       .reported = reported,
       .keys = reportedKeys,
       .invalidResult = &ZORMbiErrorObjServices::NewError_0007_ComputingErrorInCreateBody_EmptyBodyResult},
      error, [&](ZORTopData* data, ZORMfStoreProcReportType& store, ZORBody_var& result) {
        return CreateResultingBody(data, inputs, bodies, shape, store, result);
      });
}

// Traces whose contribution is built. An internal element (CFE) belongs to a specification, not to the
// combining shape.
void ZOREBuildOperatedContributionAdpt::DumpSpecInfosDebug() {
  if (!TracesBuild()) return;
  ZORUnicodeString name;
  ZORBaseUnknown_var cfe;
  TrevalonServices::GetOperandName(this, name, &cfe.Receive());
  ZORBoolean isInternal = FALSE;
  ZORIFunctionalSpecification_var specification;
  if (cfe) TrevalonCFEServices::IsInternalCFE(cfe, isInternal, &specification.Receive());

  const auto dump = [](ZORBaseUnknown* feature) {
    return ZOREFunctionalDebugServicesAdpt::DumpOBJ(feature, 0);
  };
  const ZORUnicodeString internalPrefix = isInternal ? "Internal " : "";
  const ZORUnicodeString ownerText = isInternal ? ") of (" + dump(specification) : "";
  ZORTrace(ZORTraceKind::Information, internalPrefix + "Contribution [" + name + "] (" + dump(this) +
                                          ") in " + internalPrefix + "CFE [" + name + "] (" + dump(cfe) +
                                          ownerText + ") ");
}
