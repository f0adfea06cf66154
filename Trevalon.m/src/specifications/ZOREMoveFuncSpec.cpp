// Moves of functional specifications by the host's move command. What they hold moves with them. One that
// holds nothing stands by its own numbers, which only a class of its application can change; dress-ups follow
// what they dress.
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
  // Null when there is none that can't be moved.
  static ZORBaseUnknown_var FindFixed(ZORBaseUnknown* specification) {
    const ZORIMove_var move(specification);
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
