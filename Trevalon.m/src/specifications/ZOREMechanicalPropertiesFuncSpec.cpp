#include "ZOREMechanicalPropertiesFuncSpec.h"

#include "HostFrame.h"
#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonKeysServices.h"
#include "ZORFmSwapActivityMngtMode.h"
#include "ZORMbiActivity.h"

ZOR_REGISTER_BOA(ZORIMechanicalProperties, ZOREMechanicalPropertiesFuncSpec)

namespace {

constexpr unsigned int Inside = ZORFmSwapActivityMngtMode_MechanicalProperties |
                                ZORFmSwapActivityMngtMode_MoveBRepFeaturesForColor |
                                ZORFmSwapActivityMngtMode_OnlyInternalFuncElem;

// When the application refuses it, what lies inside goes back, too.
template <class Swap>
void SwapWithInside(ZORBaseUnknown* specification, ZORBoolean active, const Swap& swap) {
  try {
    TrevalonActivityServices::SwapActivity(specification, active, Inside);
    swap();
  } catch (ZORError* refusal) {
    const bool stays = Says(&TrevalonActivityServices::IsActive, specification, ZORMbiActivity_Geometric);
    InHostFrame([&] { return TrevalonActivityServices::SwapActivity(specification, stays, Inside); });
    ZORError::Throw(refusal, __FILE__, __LINE__);
  }
}

}  // namespace

void ZOREMechanicalPropertiesFuncSpec::Activate() {
  SwapWithInside(this, TRUE, [&] { ZOREMechanicalPropertiesFMAdpt::Activate(); });
}

void ZOREMechanicalPropertiesFuncSpec::InActivate() {
  SwapWithInside(this, FALSE, [&] { ZOREMechanicalPropertiesFMAdpt::InActivate(); });
}

ZORISpecAttrKey* ZOREMechanicalPropertiesFuncSpec::GetKeyActivity(ZORISpecAttrAccess* access) const {
  return access ? TrevalonKeysServices::GetKey_FuncSpec_Activity(access) : nullptr;
}
