#include "ZOREMechanicalPropertiesFuncSpec.h"

#include "Features.h"
#include "HostFrame.h"
#include "KeepWhere.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonKeysServices.h"
#include "ZORFmSwapActivityMngtMode.h"
#include "ZORMbiActivity.h"

ZOR_REGISTER_BOA(ZORIMechanicalProperties, ZOREMechanicalPropertiesFuncSpec)

namespace {

constexpr unsigned int Inside = ZORFmSwapActivityMngtMode_MechanicalProperties |
                                ZORFmSwapActivityMngtMode_MoveBRepFeaturesForColor |
                                ZORFmSwapActivityMngtMode_OnlyInternalFuncElem;

bool IsOn(ZORBaseUnknown* feature) {
  return Says(&TrevalonActivityServices::IsActive, feature, ZORMbiActivity_Geometric);
}

// Switches the specification's generators and elementary specifications, then the specification itself by
// `swap`. After an error, the generators and elementary specifications are switched to match the
// specification. But elementary specifications that were in the new state before the call stay in it.
template <class Swap>
void SwapWithInside(ZORBaseUnknown* specification, ZORBoolean active, const Swap& swap) {
  OwnedList<Features> elementary;
  TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(specification, elementary.Receive());
  // These elementary specifications are in the new state already.
  Features unchanged = *elementary;
  KeepWhere(unchanged, [&](ZORBaseUnknown* each) { return IsOn(each) == (active != FALSE); });
  try {
    TrevalonActivityServices::SwapActivity(specification, active, Inside);
    swap();
  } catch (ZORError* refusal) {
    InHostFrame(
        [&] { return TrevalonActivityServices::SwapActivity(specification, IsOn(specification), Inside); });
    for (const ZORBaseUnknown_var& each : unchanged)
      InHostFrame([&] { return TrevalonActivityServices::SwapActivity(each, active); });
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
