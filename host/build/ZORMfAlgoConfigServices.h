// Algorithm configuration of any feature. The caller releases what it gets.
#pragma once

#include "ZORBaseUnknown.h"

class ZORSoftwareConfiguration;

class ZORMfAlgoConfigServices {
 public:
  // Leaves a new feature without configuration: its first build stores one. E_FAIL without attribute.
  static HRESULT CreateConfigurationData(ZORBaseUnknown* feature);
  // Configuration to compute with, made when none is stored. `toStore` isn't 0 when it is to be stored.
  static HRESULT GetConfiguration(ZORBaseUnknown* feature, ZORSoftwareConfiguration*& configuration,
                                  int& toStore);
  // Reads the stored configuration and never makes one; null when none is stored.
  static HRESULT ReadConfigurationInfos(ZORBaseUnknown* feature, ZORSoftwareConfiguration*& configuration,
                                        int& toStore, int& status);
  // Stores the configuration on the feature. Called after the build when GetConfiguration has asked for it by
  // `toStore`.
  static HRESULT StoreConfiguration(ZORBaseUnknown* feature, ZORSoftwareConfiguration* configuration);
};
