// When the host navigates in the tree, a functional specification has the last children of its result.
#include "ZORESpecNavigatorFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZORESpecNavigatorFuncSpec
    : public ZORExtension<ZORESpecNavigatorFuncSpec, ZORESpecNavigatorFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORISpecNavigator::MetaObject, {"FunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORISpecNavigator, ZORESpecNavigatorFuncSpec)
