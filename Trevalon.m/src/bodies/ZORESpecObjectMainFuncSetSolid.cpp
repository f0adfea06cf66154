// Lets the host make, update, and switch on or off main functional sets with a solid, and remove elements
// from them.
#include "FunctionalContainer.h"
#include "GeometryInterfaces.h"
#include "KeyNamed.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBaseUIServices.h"
#include "ZORMbiAttribute.h"
#include "ZORMfSolidGeom.h"

// Joins the behaviour of a ZORMfSolidGeom with that of a functional body. Creation, removal and
// update call the base class and add a step for the body, while switching on or off goes through
// SwapActivity alone and never reaches the base class.
class ZORESpecObjectMainFuncSetSolid : public ZORExtension<ZORESpecObjectMainFuncSetSolid, ZORMfSolidGeom> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfSolidGeom::MetaObject, {"MainFunctionalSetSolid"}};

  ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                              unsigned char flag) override {
    return InitContainer(ZORMfSolidGeom::Instanciate(name, container, flag));
  }
  void Remove(const ZORBaseUnknown_var& component, int forCloseContext) override {
    // Needs the component still in the body, so it comes before the base call.
    PrepareRemovalFromBody(this, component, forCloseContext);
    ZORMfSolidGeom::Remove(component, forCloseContext);
  }
  int Update(ZORBaseUnknown_var context) override {
    // What the user interface has cached about the body is out of date.
    TrevalonBaseUIServices::ResetUIData(this, FALSE, FALSE);
    // Asks for all results, as this body has a solid. The main functional set without result takes
    // ZORFmManageFuncResultMode_FuncResult out of the same mask.
    return UpdateContainer(this, AllFunctionalResults, [&] { return ZORMfSolidGeom::Update(context); });
  }

  void Activate() override { SwapActivity(TRUE); }
  void InActivate() override { SwapActivity(FALSE); }

 private:
  // Writes the new state to the attribute of the feature that MaNewActivity names, through the
  // feature's own attribute access. The redraw comes second, so that the node in the tree is drawn
  // with the new state.
  void SwapActivity(ZORBoolean active) {
    const ZORISpecAttrAccess_var access(GetImpl());
    TrevalonActivityServices::SwapFmAttrActivity(access, KeyNamed(access, MaNewActivity), active);
    TrevalonBaseUIServices::RedrawNode(this);
  }
};
ZOR_REGISTER_TIE_GEOMETRY(ZORESpecObjectMainFuncSetSolid)
ZOR_REGISTER_TIE(ZORIMechanicalProperties, ZORESpecObjectMainFuncSetSolid)
ZOR_REGISTER_TIE(ZORIMfActivityRestore, ZORESpecObjectMainFuncSetSolid)
ZOR_REGISTER_TIE(ZORIMfGeom, ZORESpecObjectMainFuncSetSolid)
ZOR_REGISTER_TIE(ZORIAncestry, ZORESpecObjectMainFuncSetSolid)
ZOR_REGISTER_TIE(ZORIShapeFeatureProperties, ZORESpecObjectMainFuncSetSolid)
ZOR_REGISTER_TIE(ZORIShapeFeaturePropertiesPro, ZORESpecObjectMainFuncSetSolid)
