// Bodies and geometrical sets, and how they are made.
#include "KeyNamed.h"
#include "LifeCycleObject.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureExtension.h"
#include "ZORIBasicTool.h"
#include "ZORIDescendants.h"
#include "ZORIMechanicalRootFactory.h"
#include "ZORIMechanicalRootFactoryPriv.h"
#include "ZORIMechanicalTool.h"
#include "ZORIMfTool.h"
#include "ZORIQORTool.h"
#include "ZORIShapeFeatureBody.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORMbiAttribute.h"

namespace {

constexpr const char* Ordered = "_Ordered";
constexpr const char* Hybrid = "_Hybrid";

HRESULT SetFlag(const ZORISpecAttrAccess_var& access, const char* attribute, bool value) {
  return access ? access->SetBoolean(KeyNamed(access, attribute), value ? TRUE : FALSE) : E_FAIL;
}

}  // namespace

class ZORBodyExt
    : public ZORExtension<ZORBodyExt, ZORFeatureExtension, ZORIBasicTool, ZORIMechanicalTool, ZORIMfTool> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"Body"}};

  // The last shape, looked for from the end: a body may hold thousands.
  HRESULT GetCurrentFeature(ZORISpecObject*& feature) override {
    feature = nullptr;
    const ZORIDescendants_var children(Feature());
    for (int position = children ? children->GetNumberOfChildren() : 0; position > 0; --position) {
      ZORISpecObject_var child = children->GetChildAtPosition(position);
      if (ZORIShapeFeatureBody_var(child)) return HandOut(child, feature);
    }
    return S_FALSE;
  }
  HRESULT GetFirstFeature(ZORISpecObject*& feature) override {
    ZORISpecObject_var first = ListShapes()[1];
    return HandOut(first, feature);
  }

  // The first shape of a body starts from nothing, so there is nothing to connect.
  HRESULT PlugResultIn(ZORISpecObject*) override { return S_OK; }
  HRESULT PlugResultOut(ZORISpecObject* feature) override {
    const ZORISpecAttrAccess_var access(Feature());
    const ZORISpecAttrKey_var result = KeyNamed(access, ZORMbiAttribute_ResultOUT);
    if (!result) return E_FAIL;
    if (!feature) return access->UnsetValue(result);
    const ZORISpecAttrAccess_var shape(feature);
    const ZORISpecAttrKey_var shapeResult = KeyNamed(shape, ZORMbiAttribute_ResultOUT);
    // A shape that puts its result on no other feature is the result itself.
    return shapeResult && shape->IsValued(shapeResult)
               ? access->SetValuatingAttribute(result, feature, shapeResult)
               : access->SetSpecObject(result, feature);
  }

 private:
  ZORListValZORISpecObject_var ListShapes() const {
    ZORListValZORISpecObject_var shapes;
    if (const ZORIDescendants_var children(Feature()); children) {
      children->GetDirectChildren(ZORIShapeFeatureBody::ClassName(), shapes);
    }
    return shapes;
  }
};

ZOR_REGISTER_BOA(ZORIBasicTool, ZORBodyExt)
ZOR_REGISTER_BOA(ZORIMechanicalTool, ZORBodyExt)
ZOR_REGISTER_BOA(ZORIMfTool, ZORBodyExt)

class ZORGeometricalSetExt
    : public ZORExtension<ZORGeometricalSetExt, ZORFeatureExtension, ZORIBasicTool, ZORIQORTool> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"GeometricalSet"}};

  HRESULT SetOrdered(int ordered) override { return SetFlag(Feature(), Ordered, ordered == 1); }
  // Sets take any kind of surfacic result.
  HRESULT SetType(int) override { return S_OK; }
};

ZOR_REGISTER_BOA(ZORIBasicTool, ZORGeometricalSetExt)
ZOR_REGISTER_BOA(ZORIQORTool, ZORGeometricalSetExt)

class ZORToolFactoryExt
    : public ZORExtension<ZORToolFactoryExt, ZORIMechanicalRootFactory, ZORIMechanicalRootFactoryPriv> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"PartContainer"}};

  HRESULT CreateGeometricalSet(const ZORUnicodeString& name, ZORISpecObject* father, ZORIBasicTool*& tool,
                               int position) override {
    return HandOutTool(MakeToolUnder("GeometricalSet", nullptr, name, father, position), tool);
  }
  HRESULT CreateOrderedGeometricalSet(const ZORUnicodeString& name, ZORISpecObject* father,
                                      ZORIBasicTool*& tool, int position) override {
    return HandOutTool(MakeToolUnder("GeometricalSet", Ordered, name, father, position), tool);
  }
  ZORISpecObject_var CreateSolidBody(const ZORUnicodeString& name, ZORISpecObject* father,
                                     int position) override {
    return MakeToolUnder("Body", nullptr, name, father, position);
  }
  HRESULT CreateBody(const ZORUnicodeString& name, ZORISpecObject* father, int position, ZORBoolean hybrid,
                     ZORIBasicTool*& tool) override {
    return HandOutTool(MakeToolUnder("Body", hybrid ? Hybrid : nullptr, name, father, position), tool);
  }
  HRESULT CreateBody(const ZORUnicodeString& name, ZORISpecObject* father, ZORBoolean hybrid,
                     ZORIBasicTool*& tool) override {
    return CreateBody(name, father, -1, hybrid, tool);  // -1: behind all others
  }

 private:
  static HRESULT HandOutTool(ZORIBasicTool_var made, ZORIBasicTool*& tool) {
    HandOut(made, tool);
    return tool ? S_OK : E_FAIL;
  }

  // Makes the tool under this father. Null when the father refuses it: then nothing stays behind.
  ZORISpecObject_var MakeToolUnder(const char* lateType, const char* flag, const ZORUnicodeString& name,
                                   ZORISpecObject* father, int position) const {
    ZORFeatureContainer* const container = ZORFeatureContainer::Behind(this);
    const ZORIDescendants_var children(father);
    if (!container || !children) return nullptr;
    const ZORISpecObject_var newTool(
        &container->Make(*ZORFeatureCatalog::FindType(lateType), name.GetText()));
    if (flag) SetFlag(newTool, flag, true);
    if (position < 0) {
      children->Append(newTool);
    } else {
      children->AddChild(newTool, position + 1);
    }
    ZORISpecObject_var holder;
    newTool->GetFather(holder.Receive());
    if (holder) return newTool;
    LifeCycleObject_var(newTool)->remove(0);
    return nullptr;
  }
};

ZOR_REGISTER_BOA(ZORIMechanicalRootFactory, ZORToolFactoryExt)
ZOR_REGISTER_BOA(ZORIMechanicalRootFactoryPriv, ZORToolFactoryExt)
