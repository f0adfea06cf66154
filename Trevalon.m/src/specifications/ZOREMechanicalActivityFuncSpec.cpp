// When the activity of a functional specification changes, its generators and elementary specifications are
// switched, too.
#include "RedrawWithContributions.h"
#include "TrevalonActivityServices.h"
#include "ZOREMechanicalActivityFMAdpt.h"
#include "ZORExtension.h"
#include "ZORFmSwapActivityMngtMode.h"

class ZOREMechanicalActivityFuncSpec
    : public ZORExtension<ZOREMechanicalActivityFuncSpec, ZOREMechanicalActivityFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMechanicalActivity::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  HRESULT SwapActivity(ZORBoolean activate) override {
    constexpr unsigned int allInside =
        ZORFmSwapActivityMngtMode_MechanicalProperties | ZORFmSwapActivityMngtMode_MechanicalActivity |
        ZORFmSwapActivityMngtMode_StatusLocalyModifiedMayChange |
        ZORFmSwapActivityMngtMode_MoveBRepFeaturesForColor | ZORFmSwapActivityMngtMode_OnlyInternalFuncElem;
    return TrevalonActivityServices::SwapActivity(this, activate, allInside);
  }
  HRESULT RedrawNode() override { return RedrawWithContributions(this); }
};
ZOR_REGISTER_BOA(ZORIMechanicalActivity, ZOREMechanicalActivityFuncSpec)
