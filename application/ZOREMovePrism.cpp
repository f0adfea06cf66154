// Prisms know where they stand: a move changes their placement.
#include "KeptPosition.h"
#include "PrismShape.h"
#include "ZOREMoveFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREMovePrism : public ZORExtension<ZOREMovePrism, ZOREMoveFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMove::MetaObject, {"PrismSpecification"}};

  HRESULT Move(const ZORMathTransformation& transformation) override {
    // The move stands on the left, so it applies after the stored placement: a turned prism moved
    // by 10 along x goes along the outer x, not its own.
    return WritePosition(this, prism::Placement, transformation * ReadPosition(this, prism::Placement));
  }
};
ZOR_REGISTER_BOA(ZORIMove, ZOREMovePrism)
