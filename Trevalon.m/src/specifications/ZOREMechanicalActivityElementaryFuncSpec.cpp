// When the activity of an elementary specification changes, the tree shows it there and on its contributions.
#include "RedrawWithContributions.h"
#include "ZOREMechanicalActivityFMAdpt.h"
#include "ZORExtension.h"

class ZOREMechanicalActivityElementaryFuncSpec
    : public ZORExtension<ZOREMechanicalActivityElementaryFuncSpec, ZOREMechanicalActivityFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMechanicalActivity::MetaObject, {"ElementaryFunctionalSpecification"}};

  HRESULT RedrawNode() override { return RedrawWithContributions(this); }
};
ZOR_REGISTER_BOA(ZORIMechanicalActivity, ZOREMechanicalActivityElementaryFuncSpec)
