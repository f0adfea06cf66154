// What the host asks of every feature, for dress-ups. They keep the algorithm configuration that they were
// made with.
#include "ZORESpecObjectFuncSpec.h"

class ZORESpecObjectFuncDressupSpec
    : public ZORExtension<ZORESpecObjectFuncDressupSpec, ZORESpecObjectFuncSpec> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"FunctionalDressupSpecification"}};

  bool WithAlgoConfig() const override { return true; }
};
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectFuncDressupSpec)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectFuncDressupSpec)
