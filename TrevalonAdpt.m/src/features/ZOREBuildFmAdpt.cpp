#include "ZOREBuildFmAdpt.h"

#include "ArgumentError.h"
#include "Flags.h"
#include "IsBeingEdited.h"
#include "TrevalonBuildServices.h"
#include "TrevalonDocumentServices.h"
#include "ZORIFmUpdateContext.h"
#include "ZORIInterrupt.h"
#include "ZORIMbiUpdateDataCollector.h"
#include "ZORIQORWarningDiagnosisMng.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORMbiInitFastRunContext.h"
#include "ZORTrace.h"

namespace {

ZORIQORWarningDiagnosisMng_var WarningManager(ZORBaseUnknown* feature) {
  return ZORIQORWarningDiagnosisMng_var(TrevalonDocumentServices::GetPart(feature));
}

}  // namespace

HRESULT ZOREBuildFmAdpt::GetStreamFastRunAttrKey(ZORBaseUnknown*, ZORISpecAttrKey** key,
                                                 unsigned char) const {
  if (!key) return ArgumentError();
  *key = nullptr;
  return E_NOTIMPL;
}

HRESULT ZOREBuildFmAdpt::GetInteruptFunction(unsigned char (*&function)(int, int)) const {
  function = nullptr;
  const ZORIInterrupt_var interrupt(GetImpl());
  if (!interrupt) return S_FALSE;
  interrupt->GetInteruptFunction(function);
  return S_OK;
}

HRESULT ZOREBuildFmAdpt::IsWarningDiagnosisModeOn(ZORBoolean& on) const {
  const ZORIQORWarningDiagnosisMng_var manager = WarningManager(GetImpl());
  if (!manager) return S_FALSE;
  on = manager->IsWarningDiagnosisModeOn();
  return S_OK;
}

HRESULT ZOREBuildFmAdpt::StoreWarningDiagnosisForUI(ZORListPtrZORVGXDiagnosis& diagnoses) {
  const ZORIQORWarningDiagnosisMng_var manager = WarningManager(this);
  if (!manager || !manager->IsWarningDiagnosisModeOn() || diagnoses.Size() == 0) return S_FALSE;

  ZORBoolean wanted = TRUE;
  if (HasFlags(BuildBehavior(), ZORMbiBuildBehavior_WarningOnlyOnEditionFeature)) {
    wanted = FALSE;
    if (Failed(IsBeingEdited(this, wanted))) return E_NOTIMPL;
  }
  if (wanted) manager->StoreWarningDiagnosis(ZORISpecObject_var(this), diagnoses);
  return S_OK;
}

ZORBoolean ZOREBuildFmAdpt::IsInCFS() const { return FALSE; }

ZORBoolean ZOREBuildFmAdpt::IsResultOfCFS() const { return FALSE; }

HRESULT ZOREBuildFmAdpt::InitUpdateDataCollectorWithProcReportInfos(
    ZORBaseUnknown* feature, const ZORListValZORBaseUnknown_var& inputs) {
  if (!feature) return ArgumentError();
  const HRESULT code = ZOREBuildMbiAdpt::InitUpdateDataCollectorWithProcReportInfos(feature, inputs);
  // A feature without collector may have the older update context instead.
  if (code != S_FALSE || ZORIMbiUpdateDataCollector_var(this)) return code;

  const ZORIFmUpdateContext_var olderContext(this);
  return olderContext ? olderContext->InitWithProcReportInfos(feature, GetTopoOperatorMode(), inputs)
                      : S_FALSE;
}

HRESULT ZOREBuildFmAdpt::InitializeFastRunContext(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                                  const unsigned int& mode, ZORContextForFastRun* context,
                                                  ZORUnicodeString& message) {
  message = "";
  if (!feature || !context) return ArgumentError();

  const ZORIFmUpdateContext_var olderContext(this);
  if (ZORIMbiUpdateDataCollector_var(this)) {
    if (olderContext) {
      ZORTrace(
          ZORTraceKind::Error,
          " *** Necessary Correction ***  Please, supress Old ZORIFmUpdateContext implemenation beacause "
          "your feature implement Implement new ZORIMbiUpdateDataCollector. \n");
    }
    return ZOREBuildMbiAdpt::InitializeFastRunContext(feature, type, mode, context, message);
  }
  if (!olderContext) return E_FAIL;
  ZORTrace(ZORTraceKind::Warning,
           " *** Necessary Migration ***  Please,  Implement new  ZORIMbiUpdateDataCollector on your feature "
           "and supress old ZORIFmUpdateContext implemenation\n");
  return InitializeFastRunContext(feature, type, mode, context, message, nullptr);
}

HRESULT ZOREBuildFmAdpt::InitializeFastRunContext(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                                  const unsigned int& mode, ZORContextForFastRun* context,
                                                  ZORUnicodeString& message,
                                                  ZORIFmUpdateContext** oldContext) {
  message = "";
  if (oldContext) *oldContext = nullptr;
  if (!feature || !context) return ArgumentError();

  ZORBaseUnknown_var configured;
  if (Failed(GetFeatureWithConfigAttribute(&configured.Receive())) || !configured) return E_FAIL;

  ZORListValZORBaseUnknown_var parameters;
  ZORListValZORISpecAttrKey_var keys;
  const HRESULT code = GetContextForParameter(feature, type, parameters, keys);
  if (Failed(code) && code != E_NOTIMPL) return E_FAIL;

  return TrevalonBuildServices::InitializeFastRunContext(this, feature, configured, type, mode,
                                                         GetTopoOperatorMode(), context, parameters, keys,
                                                         message, oldContext);
}

HRESULT ZOREBuildFmAdpt::InitializeFastRunContext(ZORBaseUnknown* feature, ZORContextForFastRun* context,
                                                  ZORUnicodeString& message) {
  return InitializeFastRunContext(feature, ZORMbiBuildType_Standard, ZORMbiInitFastRunContext_OnlyInputBodies,
                                  context, message);
}

HRESULT ZOREBuildFmAdpt::InitializeFastRunContext(ZORContextForFastRun* context, ZORUnicodeString& message) {
  return InitializeFastRunContext(this, context, message);
}
