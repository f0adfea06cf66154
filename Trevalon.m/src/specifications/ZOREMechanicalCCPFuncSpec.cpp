// What functional specifications tell for copy and paste.
#include "ZOREMechanicalCCPFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREMechanicalCCPFuncSpec
    : public ZORExtension<ZOREMechanicalCCPFuncSpec, ZOREMechanicalCCPFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMechanicalCCP::MetaObject, {"FunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIMechanicalCCP, ZOREMechanicalCCPFuncSpec)
