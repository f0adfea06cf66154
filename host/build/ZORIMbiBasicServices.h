// Host service object for the upgrade of old features, made anew for each call.
//
// A build of the feature between BeforeUpgradeAlgorithmConfiguration and AfterUpgradeAlgorithmConfiguration
// takes today's algorithms instead of the stored ones. `second` may be null and isn't read.
#pragma once

#include "ZORInterface.h"
#include "ZORMbiAlgoColorBehavior.h"

class ZORIMbiBasicServices : public ZORInterface<ZORIMbiBasicServices> {
 public:
  virtual HRESULT BeforeUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBaseUnknown* second) = 0;
  // S_OK also when no upgrade was begun.
  virtual HRESULT AfterUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBaseUnknown* second) = 0;
  virtual HRESULT IsStartedUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBoolean& started,
                                                         ZORBaseUnknown* second) = 0;
  virtual HRESULT GetColorAlgorithmBehavior(ZORBaseUnknown* feature, ZORMbiAlgoColorBehavior& behaviour) = 0;
};
using ZORIMbiBasicServices_var = ZORHandle<ZORIMbiBasicServices>;

HRESULT ZORCreateZORIMbiBasicServices(ZORIMbiBasicServices*& services);
