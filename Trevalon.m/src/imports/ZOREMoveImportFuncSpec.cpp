// Moves the shapes of an import that has no link of its own.
#include "TrevalonImportMoveServices.h"
#include "ZOREMoveFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREMoveImportFuncSpec : public ZORExtension<ZOREMoveImportFuncSpec, ZOREMoveFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMove::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT Move(const ZORMathTransformation& transformation) override {
    return TrevalonImportMoveServices::MoveGeom(GetImpl(), &transformation);
  }
};
ZOR_REGISTER_BOA(ZORIMove, ZOREMoveImportFuncSpec)
