// Activity of elementary specifications. They are switched on and off with the specification that holds them.
#include "TrevalonContributionOptimLinkServices.h"
#include "ZOREMechanicalPropertiesFMAdpt.h"
#include "ZORExtension.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORKeySetTrevalonFeatures.h"

class ZOREMechanicalPropertiesElementaryFuncSpec
    : public ZORExtension<ZOREMechanicalPropertiesElementaryFuncSpec, ZOREMechanicalPropertiesFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMechanicalProperties::MetaObject, {"ElementaryFunctionalSpecification"}};

  // Switches the elementary specification on. Its contributions then follow changes of its result again,
  // unless the elementary specification is hidden.
  void Activate() override {
    TrevalonContributionOptimLinkServices::OptimizeAllLinkContributionToFRTCs(
        this, nullptr, ZORFmOptimizeLinkContributionToFRTCMode_Activate);
    ZOREMechanicalPropertiesFMAdpt::Activate();
  }

  ZORISpecAttrKey* GetKeyActivity(ZORISpecAttrAccess* access) const override {
    return access ? ZORKeySetTrevalonFeatures::GetKeyElementaryFunctionalSpecification_Activity(access)
                  : nullptr;
  }
};
ZOR_REGISTER_BOA(ZORIMechanicalProperties, ZOREMechanicalPropertiesElementaryFuncSpec)
