// Host base of user-defined features, templates and instances: what they are made of are their components.
// Applications register a class derived from it on their types, for both interfaces.
#pragma once

#include "ZORIUdfFeature.h"
#include "ZORIUdfFeatureInstancePrivate.h"

class ZOREUdfFeatureAdpt : public ZORIUdfFeature, public ZORIUdfFeatureInstancePrivate {
 public:
  // Leaves out the parameters among the components.
  HRESULT GetComponents(ZORListValZORBaseUnknown_var*& components) override;
};
