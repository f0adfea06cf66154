// Main functional sets without result as features of the host.
#include "FunctionalContainer.h"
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
    return UpdateContainer(this, AllFunctionalResults,
                           [&] { return ZORMfMechanicalFeature::Update(context); });
  }
};
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectMainFuncSet)
