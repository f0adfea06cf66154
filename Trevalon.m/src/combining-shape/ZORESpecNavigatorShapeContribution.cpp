// Contributions to solids give no answer to navigation in the tree.
#include "ZORESpecNavigatorFMAdpt.h"
#include "ZORExtension.h"

class ZORESpecNavigatorShapeContribution
    : public ZORExtension<ZORESpecNavigatorShapeContribution, ZORESpecNavigatorFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORISpecNavigator::MetaObject, {"ShapeContribution", "DressupContribution"}};
};
ZOR_REGISTER_BOA(ZORISpecNavigator, ZORESpecNavigatorShapeContribution)
