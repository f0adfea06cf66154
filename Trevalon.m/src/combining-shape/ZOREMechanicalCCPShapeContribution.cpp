// Shape contributions answer that they can't be copied, pasted or deleted.
#include "ZORExtension.h"
#include "ZORIMechanicalCCP.h"
#include "ZORLists.h"

class ZOREMechanicalCCPShapeContribution
    : public ZORExtension<ZOREMechanicalCCPShapeContribution, ZORIMechanicalCCP> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMechanicalCCP::MetaObject, {"ShapeContribution"}};

  ZORListValZORISpecObject_var GiveMeYourFavoriteSpecifications() override {
    return ZORListValZORISpecObject_var();
  }
  int IsElementValidForPaste(ZORPathElement*) override { return 0; }
  ZORMathPoint GetAnchorPoint() override { return {}; }
  ZORMathDirection GetReferenceNormal() override { return {}; }
  int CanBeDeleted(ZORListValZORISpecObject_var) override { return 0; }
  int CanBeCopied() override { return 0; }
};
ZOR_REGISTER_BOA(ZORIMechanicalCCP, ZOREMechanicalCCPShapeContribution)
