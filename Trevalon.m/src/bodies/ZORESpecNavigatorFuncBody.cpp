// Functional bodies of the old form give no answer to navigation in the tree.
#include "ZORESpecNavigatorFMAdpt.h"
#include "ZORExtension.h"

class ZORESpecNavigatorFuncBody : public ZORExtension<ZORESpecNavigatorFuncBody, ZORESpecNavigatorFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORISpecNavigator::MetaObject, {"FunctionalBody"}};
};
ZOR_REGISTER_BOA(ZORISpecNavigator, ZORESpecNavigatorFuncBody)
