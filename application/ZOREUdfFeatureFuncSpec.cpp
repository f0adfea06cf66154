// User-defined specifications are user-defined features of the host.
#include "ZOREUdfFeatureAdpt.h"
#include "ZORExtension.h"

class ZOREUdfFeatureFuncSpec : public ZORExtension<ZOREUdfFeatureFuncSpec, ZOREUdfFeatureAdpt> {
 public:
  // Info names the common base ZORBaseUnknown instead of one interface, as the class is registered
  // below for two of them.
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"UdfFunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIUdfFeature, ZOREUdfFeatureFuncSpec)
ZOR_REGISTER_BOA(ZORIUdfFeatureInstancePrivate, ZOREUdfFeatureFuncSpec)
