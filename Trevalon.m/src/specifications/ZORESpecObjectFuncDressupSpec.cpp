// What the host asks of every feature, for dress-ups. A new dress-up gets a repository for its algorithm
// configuration.
#include "ZORESpecObjectFuncSpec.h"

class ZORESpecObjectFuncDressupSpec
    : public ZORExtension<ZORESpecObjectFuncDressupSpec, ZORESpecObjectFuncSpec> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"FunctionalDressupSpecification"}};

  bool WithAlgoConfig() const override { return true; }
};
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectFuncDressupSpec)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectFuncDressupSpec)
