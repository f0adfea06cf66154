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
  // The stored one, never a new one; null when none.
  static HRESULT ReadConfigurationInfos(ZORBaseUnknown* feature, ZORSoftwareConfiguration*& configuration,
                                        int& toStore, int& status);
  // Writes it back when GetConfiguration said so.
  static HRESULT StoreConfiguration(ZORBaseUnknown* feature, ZORSoftwareConfiguration* configuration);
};
