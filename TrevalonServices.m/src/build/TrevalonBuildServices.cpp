#include "TrevalonBuildServices.h"

#include "ArgumentError.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonKeysServices.h"
#include "ZORBody.h"
#include "ZORError.h"
#include "ZORGeoFactory.h"
#include "ZORIMbiBuildServices.h"
#include "ZORIMfProcReport.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecObject.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORTopData.h"
#include "ZORTopOperator.h"
#include "ZORVGXJournalList.h"

namespace {

// Asks the host's build services, which are made anew for each call. When they can't be made, the answer is
// `withoutServices`.
template <class Result, class Ask>
Result WithBuildServices(Result withoutServices, const Ask& ask) {
  ZORIMbiBuildServices_var services;
  if (Failed(ZORCreateZORIMbiBuildServices(services.Receive())) || !services) return withoutServices;
  return ask(*services);
}

}  // namespace

ZORBoolean TrevalonBuildServices::BasicFastRunModeActivated() {
  return WithBuildServices(FALSE, [](auto& host) { return host.BasicFastRunModeActivated(); });
}

ZORBoolean TrevalonBuildServices::FastRunModeActivated() {
  return WithBuildServices(FALSE, [](auto& host) { return host.FastRunModeActivated(); });
}

HRESULT TrevalonBuildServices::BeforeCreateProcReport(ZORBaseUnknown* feature, int mode,
                                                      ZORBaseUnknown* operated) {
  return WithBuildServices(E_FAIL,
                           [&](auto& host) { return host.BeforeCreateProcReport(feature, mode, operated); });
}

HRESULT TrevalonBuildServices::BeforeStoreProcReport(ZORBaseUnknown* feature, int mode,
                                                     ZORBaseUnknown* operated) {
  return WithBuildServices(E_FAIL,
                           [&](auto& host) { return host.BeforeStoreProcReport(feature, mode, operated); });
}

HRESULT TrevalonBuildServices::CreateBooleanOperation(ZORBaseUnknown* feature, ZORTopData* data,
                                                      const ZORBody_var& first, const ZORBody_var& second,
                                                      ZORMbiBooleanOperationType type, unsigned int mode,
                                                      ZORMfStoreProcReportType& store, ZORBody_var& result) {
  return WithBuildServices(E_FAIL, [&](auto& host) {
    return host.CreateBooleanOperation(feature, data, first, second, type, mode, store, result);
  });
}

HRESULT TrevalonBuildServices::GNPrepareForFastUpdate(ZORBaseUnknown* holder, ZORContextForFastRun* context,
                                                      ZORUnicodeString& message, ZORBaseUnknown* other,
                                                      const int& first, int second) {
  return WithBuildServices(E_FAIL, [&](auto& host) {
    return host.GNPrepareForFastUpdate(holder, context, message, other, first, second);
  });
}

HRESULT TrevalonBuildServices::HasCompatibleVGXAlgoConfig(ZORBaseUnknown* feature, const GUID& algorithm,
                                                          unsigned int mask, ZORBoolean& compatible) {
  return WithBuildServices(E_FAIL, [&](auto& host) {
    return host.HasCompatibleVGXAlgoConfig(feature, algorithm, mask, compatible);
  });
}

HRESULT TrevalonBuildServices::ManageModificationLevel(ZORBaseUnknown* feature,
                                                       ZORSoftwareModification& modification, short& level,
                                                       ZORBoolean& flag, unsigned char mode) {
  return WithBuildServices(E_FAIL, [&](auto& host) {
    return host.ManageModificationLevel(feature, modification, level, flag, mode);
  });
}

HRESULT TrevalonBuildServices::InitializeFastRunContext(ZORIMbiUpdateDataCollector* collector,
                                                        ZORMbiInitFastRunSpecInputData& data,
                                                        ZORContextForFastRun* context) {
  return WithBuildServices(
      E_FAIL, [&](auto& host) { return host.InitializeFastRunContext(collector, data, context); });
}

HRESULT TrevalonBuildServices::ReadParameterValueListForFastRun(ZORBaseUnknown* built, ZORBaseUnknown* holder,
                                                                ZORISpecAttrKey* key, ZOROmxAny& values) {
  return WithBuildServices(
      E_FAIL, [&](auto& host) { return host.ReadParameterValueListForFastRun(built, holder, key, values); });
}

HRESULT TrevalonBuildServices::ReadParameterValueListForFastRun(ZORIMbiUpdateDataCollector* collector,
                                                                ZORMbiInitFastRunSpecInputData& data,
                                                                ZOROmxAny& values) {
  return WithBuildServices(
      E_FAIL, [&](auto& host) { return host.ReadParameterValueListForFastRun(collector, data, values); });
}

HRESULT TrevalonBuildServices::StoreDataForFastRun(ZORIMbiUpdateDataCollector* collector,
                                                   ZORMbiInitFastRunSpecInputData& data) {
  return WithBuildServices(E_FAIL, [&](auto& host) { return host.StoreDataForFastRun(collector, data); });
}

ZORBoolean TrevalonBuildServices::CheckTopData(ZORBaseUnknown* feature, ZORTopData* data,
                                               ZORSoftwareConfiguration* configuration,
                                               ZORVGXJournalList* journal, unsigned char flag) {
  if (!feature || !data || !configuration || !journal) return FALSE;
  if (data->GetSoftwareConfiguration() != configuration) return FALSE;
  if (data->GetJournal() == journal) return TRUE;
  const ZORIMfProcReport_var report(flag ? feature : nullptr);
  if (!report) return FALSE;
  report->SetJournal(data->GetJournal());
  return TRUE;
}

HRESULT TrevalonBuildServices::DuplicateBody(ZORBaseUnknown* feature, ZORTopData* data,
                                             const ZORBody_var& body, ZORMfStoreProcReportType& store,
                                             ZORBody_var& copy) {
  const ZORBody_var source = body;  // `copy` may be the same handle as `body`
  copy = nullptr;
  store = ZORMfStoreProcReportType_Default;
  if (!feature || !data || !source) return ArgumentError();
  const ZORGeoFactory_var factory = TrevalonGeometryServices::GetGeoFactory(feature);
  if (!factory) return E_FAIL;

  const ZORBody_var made = factory->CreateBody(1, "Unknown", 0, 0);
  if (!made) return E_FAIL;
  const int domains = source->GetNbDomains();
  try {
    for (int index = 1; index <= domains; ++index) source->GetDomain(index)->PrepareDuplication(source);
    const auto duplicator = ZORHandle<ZORTopOperator>::Adopt(made->CreateSmartDuplicator(data, source));
    if (duplicator) duplicator->Run();
  } catch (ZORError*) {
    TrevalonGeometryServices::RemoveBody(made, factory);
    throw;
  }
  // An incomplete copy is removed.
  if (made->GetNbDomains() != domains) {
    TrevalonGeometryServices::RemoveBody(made, factory);
    return E_FAIL;
  }
  copy = made;
  return S_OK;
}

HRESULT TrevalonBuildServices::GetConfiguration(ZORBaseUnknown* feature,
                                                ZORSoftwareConfiguration*& configuration, int& level) {
  configuration = nullptr;
  level = 0;
  if (!feature) return ArgumentError();
  return ZORMfAlgoConfigServices::GetConfiguration(ZORISpecObject_var(feature), configuration, level);
}

HRESULT TrevalonBuildServices::GetKeyStreamFastRunAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key,
                                                          unsigned char flag) {
  if (!feature || !key) return ArgumentError();
  *key = nullptr;
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  return TrevalonAttributesServices::CreateOrRetrieveAttribute(
      feature, TrevalonKeysServices::GetKey_FRTC_StreamFastRun(access), "_StreamFastRun", tk_list, tk_octet,
      sp_NEUTRAL, key, flag);
}
