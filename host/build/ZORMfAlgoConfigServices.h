// Algorithm configuration of any feature. The caller releases what it gets.
#pragma once

#include "ZORBaseUnknown.h"

class ZORSoftwareConfiguration;

class ZORMfAlgoConfigServices {
 public:
  // Leaves the feature without configuration, so that it is built with today's algorithms. E_FAIL when
  // the feature can't keep a configuration.
  static HRESULT CreateConfigurationData(ZORBaseUnknown* feature);
  // Configuration to compute with, made when none is stored. `toStore` isn't 0 when it is to be stored.
  static HRESULT GetConfiguration(ZORBaseUnknown* feature, ZORSoftwareConfiguration*& configuration,
                                  int& toStore);
  // Reads the stored configuration; null when none is stored.
  static HRESULT ReadConfigurationInfos(ZORBaseUnknown* feature, ZORSoftwareConfiguration*& configuration,
                                        int& toStore, int& status);
  // Stores the configuration on the feature. To be called once the feature is built or made with it, if
  // GetConfiguration has asked for that by `toStore`.
  static HRESULT StoreConfiguration(ZORBaseUnknown* feature, ZORSoftwareConfiguration* configuration);
};
