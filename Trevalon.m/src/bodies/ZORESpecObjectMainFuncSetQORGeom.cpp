// Lets the host make and update main functional sets with a surfacic result, and remove elements from them.
#include "FunctionalContainer.h"
#include "GeometryInterfaces.h"
#include "TrevalonBaseUIServices.h"
#include "ZORMf3DGeometricalElement.h"

class ZORESpecObjectMainFuncSetQORGeom
    : public ZORExtension<ZORESpecObjectMainFuncSetQORGeom, ZORMf3DGeometricalElement> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMf3DGeometricalElement::MetaObject, {"MainFunctionalSetQORGeom"}};

  ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                              unsigned char flag) override {
    return InitContainer(ZORMf3DGeometricalElement::Instanciate(name, container, flag));
  }
  void Remove(const ZORBaseUnknown_var& component, int forCloseContext) override {
    PrepareRemovalFromBody(this, component, forCloseContext);
    ZORMf3DGeometricalElement::Remove(component, forCloseContext);
  }
  int Update(ZORBaseUnknown_var context) override {
    // What the user interface has cached about the body is out of date.
    TrevalonBaseUIServices::ResetUIData(this, FALSE, FALSE);
    return UpdateContainer(this, AllFunctionalResults,
                           [&] { return ZORMf3DGeometricalElement::Update(context); });
  }
};
ZOR_REGISTER_TIE_GEOMETRY(ZORESpecObjectMainFuncSetQORGeom)
