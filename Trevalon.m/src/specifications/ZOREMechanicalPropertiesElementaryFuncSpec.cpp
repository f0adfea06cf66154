// Activity of elementary specifications, which follow the specification that holds them.
#include "ZOREMechanicalPropertiesFMAdpt.h"
#include "ZORExtension.h"
#include "ZORKeySetTrevalonFeatures.h"

class ZOREMechanicalPropertiesElementaryFuncSpec
    : public ZORExtension<ZOREMechanicalPropertiesElementaryFuncSpec, ZOREMechanicalPropertiesFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMechanicalProperties::MetaObject, {"ElementaryFunctionalSpecification"}};

  ZORISpecAttrKey* GetKeyActivity(ZORISpecAttrAccess* access) const override {
    return access ? ZORKeySetTrevalonFeatures::GetKeyElementaryFunctionalSpecification_Activity(access)
                  : nullptr;
  }
};
ZOR_REGISTER_BOA(ZORIMechanicalProperties, ZOREMechanicalPropertiesElementaryFuncSpec)
