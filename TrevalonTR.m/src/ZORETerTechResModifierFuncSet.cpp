// A solid main set takes technological results over from its specifications: they then lie on its own result.
#include "ArgumentError.h"
#include "ZORExtension.h"
#include "ZORIFunctionalTRServices.h"
#include "ZORISpecObject.h"
#include "ZORITerTechResModifier.h"
#include "ZORITerTechResToPropagate.h"
#include "ZORITerTechResToPropagateBase.h"
#include "ZORITerTechResToPropagateContributions.h"

class ZORETerTechResModifierFuncSet
    : public ZORExtension<ZORETerTechResModifierFuncSet, ZORITerTechResModifier> {
 public:
  static constexpr ZORClassInfo Info{4, ZORITerTechResModifier::MetaObject, {"MainFunctionalSetSolid"}};

  // `tr` has kept naming nodes for each operand. It gets what these have become in the body's result.
  HRESULT ApplyTRModification(ZORITerTechResToPropagate* tr) override {
    if (!tr) return ArgumentError();
    const ZORITerTechResToPropagateContributions_var contributions(tr);
    if (!contributions) return S_FALSE;
    if (!contributions->IsPerContribution()) return E_FAIL;  // `tr` keeps no nodes for operands
    ZORIFunctionalTRServices_var services;
    ZORCreateZORIFunctionalTRServices(services.Receive());
    if (!services) return S_FALSE;
    const HRESULT carried = services->PropagateFuncSpecModification(this, tr, 0);
    contributions->SetPerContribution(FALSE);
    const ZORITerTechResToPropagateBase_var base(tr);
    const ZORISpecObject_var set(this);
    if (Failed(carried) || !base || !set) return S_FALSE;
    base->SetFeature(set, TRUE);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORITerTechResModifier, ZORETerTechResModifierFuncSet)
