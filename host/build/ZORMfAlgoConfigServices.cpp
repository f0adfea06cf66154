/*
 * Reads and writes the algorithm configuration of a feature through its ZORIAlgorithmConfiguration
 * interface. Each function asks the feature for that interface and answers E_FAIL when it has
 * none. GetConfiguration passes on whatever the interface gives, while ReadConfigurationInfos
 * hands out stored configurations only.
 */
#include "ZORMfAlgoConfigServices.h"

#include "ZORIAlgorithmConfiguration.h"
#include "ZORMfAlgoConfigStatus.h"
#include "ZORSoftwareConfiguration.h"

HRESULT ZORMfAlgoConfigServices::CreateConfigurationData(ZORBaseUnknown* feature) {
  const ZORIAlgorithmConfiguration_var access(feature);
  return access ? access->CreateConfigurationRepository() : E_FAIL;
}

HRESULT ZORMfAlgoConfigServices::GetConfiguration(ZORBaseUnknown* feature,
                                                  ZORSoftwareConfiguration*& configuration, int& toStore) {
  // Cleared first, so that the caller finds null and 0 even after E_FAIL.
  configuration = nullptr;
  toStore = 0;
  const ZORIAlgorithmConfiguration_var access(feature);
  return access ? access->GetConfiguration(configuration, toStore) : E_FAIL;
}

HRESULT ZORMfAlgoConfigServices::ReadConfigurationInfos(ZORBaseUnknown* feature,
                                                        ZORSoftwareConfiguration*& configuration,
                                                        int& toStore, int& status) {
  configuration = nullptr;
  toStore = 0;
  status = 0;
  const ZORIAlgorithmConfiguration_var access(feature);
  if (!access) return E_FAIL;
  ZORSoftwareConfiguration_var storedOrNew;
  access->ComputeConfiguration(storedOrNew.Receive(), toStore, status);
  // A configuration that isn't stored is held back: the caller gets S_OK with null, and must look
  // at the pointer, not only at the result.
  if (status != ZORMfAlgoConfigStatus_Stored) return S_OK;
  return HandOut(storedOrNew, configuration);
}

HRESULT ZORMfAlgoConfigServices::StoreConfiguration(ZORBaseUnknown* feature,
                                                    ZORSoftwareConfiguration* configuration) {
  const ZORIAlgorithmConfiguration_var access(feature);
  if (!access || !configuration) return E_FAIL;
  // Stays null if nothing is cached, and so can't equal the configuration, which was checked for
  // null above. The comparison is by identity: another object with equal content takes the path
  // through SetConfiguration.
  ZORSoftwareConfiguration* cachedConfiguration = nullptr;
  int toStore = 0;
  access->GetCachedConfiguration(cachedConfiguration, toStore);
  // As long as the configuration from GetConfiguration is in the cache, it is stored from there.
  if (cachedConfiguration == configuration) return access->StoreConfiguration();
  access->ResetConfigurationCache();  // SetConfiguration fails while the cache is filled
  return access->SetConfiguration(configuration);
}
