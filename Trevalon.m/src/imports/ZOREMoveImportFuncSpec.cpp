// Moves of imports: what was taken from the source moves, as the import has no place of its own.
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
