// What functional specifications ask for when they are copied and pasted.
#include "ZOREMechanicalCCPFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREMechanicalCCPFuncSpec
    : public ZORExtension<ZOREMechanicalCCPFuncSpec, ZOREMechanicalCCPFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMechanicalCCP::MetaObject, {"FunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIMechanicalCCP, ZOREMechanicalCCPFuncSpec)
