// Prisms know where they stand: a move changes their placement.
#include "KeyNamed.h"
#include "PrismShape.h"
#include "ZOREMoveFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORMathTransformation.h"

class ZOREMovePrism : public ZORExtension<ZOREMovePrism, ZOREMoveFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMove::MetaObject, {"PrismSpecification"}};

  HRESULT Move(const ZORMathTransformation& transformation) override {
    const ZORISpecAttrAccess_var specification(this);
    double coefficients[12];
    (transformation * ReadPlacement(specification)).GetCoefficients(coefficients);
    ZORListValdouble placement;
    for (const double coefficient : coefficients) placement.Append(coefficient);
    return specification->SetListDouble(KeyNamed(specification, prism::Placement), placement);
  }
};
ZOR_REGISTER_BOA(ZORIMove, ZOREMovePrism)
