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

  // The result is a feature of its own.
  ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                              unsigned char flag) override {
    ZORISpecObject* const made = ZORMfSolidGeom::Instanciate(name, container, flag);
    if (made) TrevalonBooleanOperationCFSInternalServices::CreateBooleanOperationPrtCFSResultOut(made);
    return made;
  }

  int Update(ZORBaseUnknown_var context) override {
    return UpdateInTransaction(this, [&] {
      Optimize();
      return ZORMfSolidGeom::Update(context);
    });
  }

  ZORBrpScope* GetScope() override {
    ZORBrpScope* scope = nullptr;
    const ZORISpecObject_var result = TrevalonBasicServices::GetResultOut(this, TRUE);
    if (result && !result->IsEqual(this)) TrevalonGNServices::GetScope(result, &scope);
    return scope;
  }

 private:
  // Updates the first operand, which a damaged link may lead back here.
  void Optimize() {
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
