// Activity of functional specifications: an inactive one adds nothing to the solid.
#include "TrevalonActivityServices.h"
#include "TrevalonKeysServices.h"
#include "ZOREMechanicalPropertiesFMAdpt.h"
#include "ZORExtension.h"
#include "ZORFmSwapActivityMngtMode.h"

class ZOREMechanicalPropertiesFuncSpec
    : public ZORExtension<ZOREMechanicalPropertiesFuncSpec, ZOREMechanicalPropertiesFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMechanicalProperties::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  void Activate() override { Swap(TRUE); }
  void InActivate() override { Swap(FALSE); }
  ZORISpecAttrKey* GetKeyActivity(ZORISpecAttrAccess* access) const override {
    return access ? TrevalonKeysServices::GetKey_FuncSpec_Activity(access) : nullptr;
  }

 private:
  // What lies inside follows.
  void Swap(ZORBoolean activate) {
    constexpr unsigned int inner = ZORFmSwapActivityMngtMode_MechanicalProperties |
                                   ZORFmSwapActivityMngtMode_MoveBRepFeaturesForColor |
                                   ZORFmSwapActivityMngtMode_OnlyInternalFuncElem;
    TrevalonActivityServices::SwapActivity(this, activate, inner);
    SwapActivity(activate);
  }
};
ZOR_REGISTER_BOA(ZORIMechanicalProperties, ZOREMechanicalPropertiesFuncSpec)
