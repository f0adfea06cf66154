// Moves functional specifications by the host's move command, with all that they hold. A specification that
// holds nothing is placed by its own numbers, which only a class of its application can change: here its move
// fails. Dress-ups needn't be moved, as they follow what they dress.
#include "MissingClass.h"
#include "ZOREMoveFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORIFunctionalDressupSpecification.h"

class ZOREMoveFuncSpec : public ZORExtension<ZOREMoveFuncSpec, ZOREMoveFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMove::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  // Moves all that the specification holds, or nothing.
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
