// Geometric kind of specifications: their results have one, they have none.
#include "ZOREMf3DBehaviorFMAdpt.h"

class ZOREMf3DBehaviorFuncSpec : public ZORExtension<ZOREMf3DBehaviorFuncSpec, ZOREMf3DBehaviorFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMf3DBehavior::MetaObject, {"FunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIMf3DBehavior, ZOREMf3DBehaviorFuncSpec)
ZOR_REGISTER_BOA(ZORIMf3DBehavior2, ZOREMf3DBehaviorFuncSpec)
