// Solid boolean operations of combining shapes as the host handles them: how they are made and updated.
#include "GeometryInterfaces.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonBooleanOperationCFSServices.h"
#include "TrevalonGNServices.h"
#include "UpdateInTransaction.h"
#include "ZORMfSolidGeom.h"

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
      using Optimization = TrevalonBooleanOperationCFSServices;
      if (Failed(Optimization::OptimizeUpdate(this))) Optimization::UnsetUpdateOptimization(this);
      return ZORMfSolidGeom::Update(context);
    });
  }

  ZORBrpScope* GetScope() override {
    ZORBrpScope* scope = nullptr;
    const ZORISpecObject_var result = TrevalonBasicServices::GetResultOut(this, TRUE);
    if (result && !result->IsEqual(this)) TrevalonGNServices::GetScope(result, &scope);
    return scope;
  }
};
ZOR_REGISTER_TIE_GEOMETRY(ZORESpecObjectBooleanOperationPrtCFS)
