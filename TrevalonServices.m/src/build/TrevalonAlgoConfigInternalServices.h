// Algorithm configuration of features: the upgrade bracket, in which an old feature is built with today's
// algorithms, and the feature that carries the configuration. The host doesn't read `second`, which may be
// null.
#pragma once

#include "ZORBaseUnknown.h"

class TrevalonAlgoConfigInternalServices {
 public:
  static HRESULT BeforeUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBaseUnknown* second);
  // Closes the upgrade bracket. When none is open, nothing happens, and the answer is S_OK.
  static HRESULT AfterUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBaseUnknown* second);
  static HRESULT IsStartedUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBoolean& started,
                                                        ZORBaseUnknown* second);

  static HRESULT CreateRepositoryForAlgorithmConfigurationData(ZORBaseUnknown* feature);
  // Finds the feature that carries the configuration, usually `feature` itself. S_FALSE when `feature` can't
  // tell.
  static HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown* feature, ZORBaseUnknown** carrier);
};
