// Leads from a functional specification to the features that carry the result of its functional body.
#include "ZORESpecNavigatorFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZORESpecNavigatorFuncSpec
    : public ZORExtension<ZORESpecNavigatorFuncSpec, ZORESpecNavigatorFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORISpecNavigator::MetaObject, {"FunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORISpecNavigator, ZORESpecNavigatorFuncSpec)
