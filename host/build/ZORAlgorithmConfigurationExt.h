// The host's default implementation of ZORIAlgorithmConfiguration, for every mechanical feature.
#pragma once

#include "ZORExtension.h"
#include "ZORFeatureExtension.h"
#include "ZORIAlgorithmConfiguration.h"
#include "ZORSoftwareConfiguration.h"

// Holds one cached configuration between the calls of a build. GetConfiguration fills the cache,
// and StoreConfiguration or ResetConfigurationCache empties it; SetConfiguration is refused in
// between.
class ZORAlgorithmConfigurationExt
    : public ZORExtension<ZORAlgorithmConfigurationExt, ZORFeatureExtension, ZORIAlgorithmConfiguration> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  HRESULT CreateConfigurationRepository() override;
  ZORBoolean HasConfigurationAttribute() override;
  HRESULT IsConfigurationUnset(ZORBoolean& unset) override;
  HRESULT ReadConfigurationStream(_SEQUENCE_octet& octets) override;
  HRESULT WriteConfigurationStream(const _SEQUENCE_octet& octets) override;
  HRESULT GetConfiguration(ZORSoftwareConfiguration*& configuration, int& toStore) override;
  HRESULT StoreConfiguration() override;
  HRESULT ResetConfigurationCache() override;
  HRESULT SetConfiguration(ZORSoftwareConfiguration* configuration) override;
  HRESULT GetCachedConfiguration(ZORSoftwareConfiguration*& configuration, int& toStore) override;
  HRESULT Reserved11() override { return E_NOTIMPL; }
  HRESULT Reserved12() override { return E_NOTIMPL; }
  // Answers success without doing anything, unlike the other reserved methods, which answer that
  // they aren't implemented.
  HRESULT Reserved13() override { return S_OK; }
  HRESULT GetConfigurationStatus(int& status) override;
  // Works from the attribute alone and leaves the cache untouched, so its answer can differ from
  // that of GetConfiguration.
  HRESULT ComputeConfiguration(ZORSoftwareConfiguration*& configuration, int& toStore, int& status) override;
  HRESULT Reserved16() override { return E_NOTIMPL; }

 private:
  // Writes into the attribute without regard to the cache or its flag; the callers check these
  // first.
  HRESULT Write(const ZORSoftwareConfiguration& configuration);

  // Null until GetConfiguration is called. It is set and reset together with the flag below.
  ZORSoftwareConfiguration_var m_cached;
  int m_toStore = 0;  // 1: the cached configuration is new, and has to be stored
};
