// Host base of user-defined features: of templates, and of the instances that are made from them. Both
// consist of their components. Applications register a class derived from it on their types, for both
// interfaces.
#pragma once

#include "ZORIUdfFeature.h"
#include "ZORIUdfFeatureInstancePrivate.h"

class ZOREUdfFeatureAdpt : public ZORIUdfFeature, public ZORIUdfFeatureInstancePrivate {
 public:
  // Lists the components without the parameters among them.
  HRESULT GetComponents(ZORListValZORBaseUnknown_var*& components) override;
};
