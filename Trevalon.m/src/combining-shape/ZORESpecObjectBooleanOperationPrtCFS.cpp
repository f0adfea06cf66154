// Solid boolean operations of combining shapes as the host handles them: how they are made and updated.
#include "GeometryInterfaces.h"
#include "Inside.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonBooleanOperationCFSServices.h"
#include "TrevalonGNServices.h"
#include "UpdateInTransaction.h"
#include "ZORMfSolidGeom.h"
#include "ZORSpecCycleError.h"

class ZORESpecObjectBooleanOperationPrtCFS
    : public ZORExtension<ZORESpecObjectBooleanOperationPrtCFS, ZORMfSolidGeom> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfSolidGeom::MetaObject, {"BooleanOperationPrtCFS"}};

  // Makes the operation and, as a feature of its own, its result.
  ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                              unsigned char flag) override {
    ZORISpecObject* const made = ZORMfSolidGeom::Instanciate(name, container, flag);
    if (made) TrevalonBooleanOperationCFSInternalServices::CreateBooleanOperationPrtCFSResultOut(made);
    return made;
  }

  int Update(ZORBaseUnknown_var context) override {
    return UpdateInTransaction(this, [&] {
      UpdateFirstOperand();
      return ZORMfSolidGeom::Update(context);
    });
  }

  // The names of faces and edges are kept with the result, which is a feature of its own.
  ZORBrpScope* GetScope() override {
    ZORBrpScope* scope = nullptr;
    const ZORISpecObject_var result = TrevalonBasicServices::GetResultOut(this, TRUE);
    if (result && !result->IsEqual(this)) TrevalonGNServices::GetScope(result, &scope);
    return scope;
  }

 private:
  // When the operation removes material, updates its first operand before the operation itself, unless
  // OptimRemoveUpdateForDebug is off. If the first operand turns out empty, the second one doesn't count as
  // an input. Raises an error when a damaged link leads from the first operand back to this operation.
  void UpdateFirstOperand() {
    const Inside call(m_isOptimizing);
    if (call.IsAgain()) {
      ZORListValZORISpecObject_var circle;
      circle.Append(ZORISpecObject_var(this));
      ZORError::Throw(new ZORSpecCycleError(circle), __FILE__, __LINE__);
    }
    using Optimization = TrevalonBooleanOperationCFSServices;
    if (Failed(Optimization::OptimizeUpdate(this))) Optimization::UnsetUpdateOptimization(this);
  }

  bool m_isOptimizing = false;
};
ZOR_REGISTER_TIE_GEOMETRY(ZORESpecObjectBooleanOperationPrtCFS)
