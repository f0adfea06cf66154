// Activity of elementary specifications, which follow the specification that holds them.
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

  // Decides first whether the contribution follows the elementary specification again: it may have stopped
  // while the specification was hidden.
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
