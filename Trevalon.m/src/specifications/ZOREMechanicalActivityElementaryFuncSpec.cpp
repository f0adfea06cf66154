// When an elementary specification is switched on or off, its node in the tree is drawn again, and so are the
// nodes of its contributions.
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
