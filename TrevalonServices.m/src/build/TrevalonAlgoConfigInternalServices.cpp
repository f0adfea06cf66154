#include "TrevalonAlgoConfigInternalServices.h"

#include "ArgumentError.h"
#include "ZORIAlgorithmConfiguration.h"
#include "ZORIMbiBasicServices.h"
#include "ZORIMbiInternalMngt.h"
#include "ZORMbiErrorServices.h"

namespace {

// Asks the host's basic services; without them, the answer is `withoutHost`. The host's last error is traced
// before and after.
template <class Ask>
HRESULT AskBasicServices(ZORBaseUnknown* feature, HRESULT withoutHost, Ask&& ask) {
  ZORMbiErrorServices::DumpLastError(__FILE__, __LINE__, FALSE);
  HRESULT code = withoutHost;
  ZORIMbiBasicServices_var services;
  if (!feature) {
    code = ArgumentError();
  } else if (Succeeded(ZORCreateZORIMbiBasicServices(services.Receive())) && services) {
    code = ask(*services);
  }
  ZORMbiErrorServices::DumpLastError(__FILE__, __LINE__, FALSE);
  return code;
}

}  // namespace

HRESULT TrevalonAlgoConfigInternalServices::BeforeUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature,
                                                                                ZORBaseUnknown* second) {
  return AskBasicServices(feature, E_FAIL, [&](ZORIMbiBasicServices& services) {
    return services.BeforeUpgradeAlgorithmConfiguration(feature, second);
  });
}

HRESULT TrevalonAlgoConfigInternalServices::AfterUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature,
                                                                               ZORBaseUnknown* second) {
  return AskBasicServices(feature, E_FAIL, [&](ZORIMbiBasicServices& services) {
    return services.AfterUpgradeAlgorithmConfiguration(feature, second);
  });
}

HRESULT TrevalonAlgoConfigInternalServices::IsStartedUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature,
                                                                                   ZORBoolean& started,
                                                                                   ZORBaseUnknown* second) {
  started = FALSE;
  return AskBasicServices(feature, E_NOTIMPL, [&](ZORIMbiBasicServices& services) {
    return services.IsStartedUpgradeAlgorithmConfiguration(feature, started, second);
  });
}

HRESULT TrevalonAlgoConfigInternalServices::CreateRepositoryForAlgorithmConfigurationData(
    ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  const ZORIAlgorithmConfiguration_var configuration(feature);
  return configuration ? configuration->CreateConfigurationRepository() : E_FAIL;
}

HRESULT TrevalonAlgoConfigInternalServices::GetFeatureWithConfigAttribute(ZORBaseUnknown* feature,
                                                                          ZORBaseUnknown** carrier) {
  if (!feature || !carrier) return ArgumentError();
  *carrier = nullptr;
  const ZORIMbiInternalMngt_var management(feature);
  const HRESULT code = management ? management->GetFeatureWithConfigAttribute(carrier) : S_FALSE;
  return code == E_NOTIMPL ? S_FALSE : code;
}
