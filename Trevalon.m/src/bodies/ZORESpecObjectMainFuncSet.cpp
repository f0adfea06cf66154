// Lets the host make and update main functional sets without result, and remove elements from them.
#include "CombiningShapes.h"
#include "FunctionalContainer.h"
#include "MadeSubResult.h"
#include "TrevalonFunctionalResultServices.h"
#include "ZORMfMechanicalFeature.h"

class ZORESpecObjectMainFuncSet : public ZORExtension<ZORESpecObjectMainFuncSet, ZORMfMechanicalFeature> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfMechanicalFeature::MetaObject, {"MainFunctionalSet"}};

  ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                              unsigned char flag) override {
    return InitContainer(ZORMfMechanicalFeature::Instanciate(name, container, flag));
  }
  void Remove(const ZORBaseUnknown_var& component, int forCloseContext) override {
    PrepareRemovalFromBody(this, component, forCloseContext);
    ZORMfMechanicalFeature::Remove(component, forCloseContext);
  }
  int Update(ZORBaseUnknown_var context) override {
    DeleteResult();
    return UpdateContainer(this, AllFunctionalResults & ~ZORFmManageFuncResultMode_FuncResult,
                           [&] { return ZORMfMechanicalFeature::Update(context); });
  }

 private:
  // Deletes the result feature that the set has in older parts, as nothing can compute its shape.
  void DeleteResult() {
    const ZORICFS_var cfs = CombiningShapeOf(this);
    ZORISpecObject_var result;
    if (cfs) TrevalonFunctionalResultServices::GetFunctionalResult(cfs, &result.Receive(), "");
    if (result) DeleteWithEmptyTool(result);
  }
};
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectMainFuncSet)
