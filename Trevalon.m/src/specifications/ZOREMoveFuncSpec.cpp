// Moves functional specifications: whatever can move inside them is moved. When there is nothing to move
// inside, the move fails, as only a class of the application can move such a specification. It succeeds for
// dress-ups, which follow what they dress.
#include "MissingClass.h"
#include "ZOREMoveFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORIFunctionalDressupSpecification.h"

class ZOREMoveFuncSpec : public ZORExtension<ZOREMoveFuncSpec, ZOREMoveFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMove::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  // Moves nothing when the specification, or one inside it, needs a class that moves it, and has none.
  HRESULT Move(const ZORMathTransformation& transformation) override {
    const ZORBaseUnknown_var fixed = FindFixed(this);
    return fixed ? ReturnMissingClass(LateTypeOf(fixed), ZORIMove::ClassName())
                 : ZOREMoveFuncSpecAdpt::Move(transformation);
  }

 private:
  // Finds what can't be moved: the specification itself, or another that it holds. Null when all can be
  // moved.
  static ZORBaseUnknown_var FindFixed(ZORBaseUnknown* specification) {
    const ZORIMove_var move(specification);
    // Any other class moves the specification in its own way.
    if (!dynamic_cast<ZOREMoveFuncSpec*>(move.Get())) return nullptr;
    const ZORListValZORBaseUnknown_var inside = move->GetMovable();
    if (!inside.Size() && !ZORIFunctionalDressupSpecification_var(specification)) return specification;
    for (const ZORBaseUnknown_var& each : inside) {
      if (ZORBaseUnknown_var fixed = FindFixed(each); fixed) return fixed;
    }
    return nullptr;
  }
};
ZOR_REGISTER_BOA(ZORIMove, ZOREMoveFuncSpec)
