#include "ZOREMechanicalPropertiesFuncSpec.h"

#include "TrevalonActivityServices.h"
#include "TrevalonKeysServices.h"
#include "ZORFmSwapActivityMngtMode.h"

ZOR_REGISTER_BOA(ZORIMechanicalProperties, ZOREMechanicalPropertiesFuncSpec)

namespace {

constexpr unsigned int Inside = ZORFmSwapActivityMngtMode_MechanicalProperties |
                                ZORFmSwapActivityMngtMode_MoveBRepFeaturesForColor |
                                ZORFmSwapActivityMngtMode_OnlyInternalFuncElem;

}  // namespace

void ZOREMechanicalPropertiesFuncSpec::Activate() {
  TrevalonActivityServices::SwapActivity(this, TRUE, Inside);
  ZOREMechanicalPropertiesFMAdpt::Activate();
}

void ZOREMechanicalPropertiesFuncSpec::InActivate() {
  TrevalonActivityServices::SwapActivity(this, FALSE, Inside);
  ZOREMechanicalPropertiesFMAdpt::InActivate();
}

ZORISpecAttrKey* ZOREMechanicalPropertiesFuncSpec::GetKeyActivity(ZORISpecAttrAccess* access) const {
  return access ? TrevalonKeysServices::GetKey_FuncSpec_Activity(access) : nullptr;
}
