// Except for surfacic ones, specifications have no geometric kind themselves: their results have one.
#include "ZOREMf3DBehaviorFMAdpt.h"

class ZOREMf3DBehaviorFuncSpec : public ZORExtension<ZOREMf3DBehaviorFuncSpec, ZOREMf3DBehaviorFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMf3DBehavior::MetaObject, {"FunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIMf3DBehavior, ZOREMf3DBehaviorFuncSpec)
ZOR_REGISTER_BOA(ZORIMf3DBehavior2, ZOREMf3DBehaviorFuncSpec)
