// Activity of imports. When an import is switched off or on, so is its link to the source.
#include "TrevalonMMLServices.h"
#include "ZOREMechanicalPropertiesFuncSpec.h"
#include "ZORIActivateInternal.h"

class ZOREMechanicalPropertiesImportFuncSpec
    : public ZORExtension<ZOREMechanicalPropertiesImportFuncSpec, ZOREMechanicalPropertiesFuncSpec> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZOREMechanicalPropertiesFuncSpec::MetaObject, {"ImportFunctionalSpecification"}};

  void SwapActivity(ZORBoolean activate) override {
    const ZORIActivateInternal_var link(this);
    if (link && TrevalonMMLServices::ActivityMMLManagementAuthorized(this)) {
      activate ? link->Activate() : link->Deactivate();
    }
    ZOREMechanicalPropertiesFuncSpec::SwapActivity(activate);
  }
};
ZOR_REGISTER_BOA(ZORIMechanicalProperties, ZOREMechanicalPropertiesImportFuncSpec)
