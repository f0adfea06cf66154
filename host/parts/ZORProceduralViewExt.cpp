// The chain of shapes in a body. No list keeps it: the attribute _ResultIN of each shape follows the result
// of the shape before it.
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureExtension.h"
#include "ZORIBasicTool.h"
#include "ZORIDescendants.h"
#include "ZORIMechanicalFeature.h"
#include "ZORIMechanicalTool.h"
#include "ZORIMfTool.h"
#include "ZORIPrtManagement.h"
#include "ZORIPrtProceduralView.h"
#include "ZORIQORProceduralView.h"
#include "ZORIShapeFeatureBody.h"
#include "ZORIShapeInOutAccess.h"
#include "ZORIShapeInOutPlugs.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecAttribute.h"
#include "ZORISpecObject.h"
#include "ZORMbiAttribute.h"
#include "ZORMfErrInternalError.h"

namespace {

ZORAttributeName ResultInAttribute() {
  static const ZORAttributeName name = ZORInternAttributeName(ZORMbiAttribute_ResultIN);
  return name;
}

ZORISpecObject_var FatherOf(const ZORISpecObject_var& feature) {
  ZORISpecObject_var father;
  if (feature) feature->GetFather(father.Receive());
  return father;
}

// Makes the feature the current one of its part.
void MakeCurrent(const ZORISpecObject_var& feature) {
  for (ZORISpecObject_var father = FatherOf(feature); father; father = FatherOf(father)) {
    const ZORIPrtManagement_var part(father);
    if (part) part->SetCurrentFeature(feature);
  }
}

[[noreturn]] void RefusePlace() {
  ZORError::Throw(new ZORMfErrInternalError("A shape goes behind another one, or into a body"), __FILE__,
                  __LINE__);
}

// Puts the feature behind the reference or, when `isInside`, into it. Answers the tool that holds it.
ZORISpecObject_var PlaceInTree(const ZORISpecObject_var& feature, const ZORISpecObject_var& reference,
                               bool isInside) {
  ZORISpecObject_var tool = isInside ? reference : FatherOf(reference);
  const ZORIMechanicalFeature_var mechanical(feature);
  if (!tool || !mechanical) return tool;
  if (!(FatherOf(feature) == tool)) {
    mechanical->ChangeMechanicalFather(tool);
    if (!(FatherOf(feature) == tool)) RefusePlace();
  }
  if (!isInside) mechanical->InsertAfter(reference);
  return tool;
}

// Lets the attribute of `next` follow the result of the shape. When the shape has no separate result, the
// attribute refers to the shape itself. Without shape, the attribute is emptied.
void ConnectResult(const ZORISpecObject_var& shape, const ZORISpecObject_var& next,
                   const char* attribute = ZORMbiAttribute_ResultIN) {
  ZORISpecAttribute_var inputAttribute;
  if (next) next->GetAttribute(attribute, inputAttribute.Receive());
  if (!inputAttribute) return;
  const ZORIShapeInOutPlugs_var plugs(shape);
  ZORListValZORISpecAttribute_var results;
  if (plugs) plugs->GetOutputPlugs(results);
  if (results.Size()) {
    inputAttribute->Connect(results[1]);
  } else {
    inputAttribute->SetValue(shape);
  }
}

}  // namespace

class ZORProceduralViewExt
    : public ZORExtension<ZORProceduralViewExt, ZORFeatureExtension, ZORIShapeFeatureBody,
                          ZORIShapeInOutPlugs, ZORIPrtProceduralView> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORBaseUnknown::MetaObject, {"ShapeFeature", "FunctionalSolid", "MainFunctionalSetSolid"}};

  ZORIShapeFeatureBody_var GetPreviousShape() override {
    ZORIShapeFeatureBody_var previous;
    const ZORFeature::Slot slot = Feature() ? Feature()->FindSlot(ResultInAttribute()) : ZORFeature::NoSlot;
    if (slot == ZORFeature::NoSlot) return previous;
    Feature()->ForEachReference(
        slot, [&](const ZORReference& result) { previous = ZORIShapeFeatureBody_var(&result.Target()); });
    return previous;
  }

  ZORIShapeFeatureBody_var GetNextShape() override {
    if (!Feature()) return nullptr;
    for (const ZORReference* reference :
         {Feature()->GetFirstAttributeLink(), Feature()->GetFirstPointing()}) {
      for (; reference; reference = reference->Next()) {
        ZORFeature& owner = reference->Owner();
        if (reference->OwnerSlot() != owner.FindSlot(ResultInAttribute())) continue;
        if (ZORIShapeFeatureBody_var next(&owner); next) return next;
      }
    }
    return nullptr;
  }

  HRESULT GetResultOut(ZORISpecObject*& result) override {
    const ZORIShapeInOutAccess_var access(Feature());
    result = nullptr;
    return access ? access->GetResultOut(result) : E_FAIL;
  }

  HRESULT GetInputPlugs(ZORListValZORISpecAttribute_var& plugs) override {
    return AppendPlug(ZORMbiAttribute_ResultIN, plugs);
  }

  HRESULT GetOutputPlugs(ZORListValZORISpecAttribute_var& plugs) override {
    const ZORISpecAttrAccess_var access(Feature());
    ZORISpecAttrKey_var key;
    if (access) access->GetAttrKey(ZORMbiAttribute_ResultOUT, key.Receive());
    return key && access->IsValued(key) ? AppendPlug(ZORMbiAttribute_ResultOUT, plugs) : S_OK;
  }

  HRESULT GetLinkPlugs(ZORISpecObject* next, ZORListValZORISpecAttribute_var& first,
                       ZORListValZORISpecAttribute_var& second) override {
    const ZORIShapeInOutPlugs_var plugs(next);
    if (!plugs) return S_OK;
    plugs->GetInputPlugs(first);
    return GetOutputPlugs(second);
  }

  void Insert(const ZORISpecObject_var& reference) override {
    const ZORISpecObject_var shape(Feature());
    if (!shape) return;
    if (shape == reference) return;
    const ZORISpecObject_var oldTool = FatherOf(shape);
    const ZORISpecObject_var place = reference ? reference : oldTool;
    const ZORIMechanicalTool_var toolToEnter(place);
    if (place && !toolToEnter && !ZORIShapeFeatureBody_var(place)) RefusePlace();
    const ZORISpecObject_var tool = PlaceInTree(shape, place, toolToEnter);
    // The new neighbours are looked for once the shape has left its old ones.
    LeaveChain(oldTool);
    ZORISpecObject_var previous = toolToEnter ? LastShapeOf(toolToEnter) : place;
    const ZORISpecObject_var next = toolToEnter ? ZORISpecObject_var() : NextOf(previous);
    ConnectResult(previous, shape);
    ConnectResult(shape, next);
    // The last shape gives the tool its result.
    if (const ZORIMfTool_var owner(tool); owner && !next) owner->PlugResultOut(shape);
    MakeCurrent(shape);
  }

  void Remove() override { LeaveChain(FatherOf(ZORISpecObject_var(Feature()))); }

 private:
  // Takes the shape out of its chain. When it was the last one, the shape before it gives the tool or
  // combining shape its result.
  void LeaveChain(const ZORISpecObject_var& father) {
    const ZORISpecObject_var shape(Feature());
    const ZORISpecObject_var previous(GetPreviousShape());
    const ZORISpecObject_var next(GetNextShape());
    if (!previous && !next) return;
    ConnectResult(previous, next);
    ConnectResult(nullptr, shape);
    if (next) return;
    if (const ZORIMfTool_var tool(father); tool) {
      tool->PlugResultOut(previous);
    } else {
      ConnectResult(previous, father, ZORMbiAttribute_ResultOUT);
    }
  }

  HRESULT AppendPlug(const char* attribute, ZORListValZORISpecAttribute_var& plugs) const {
    const ZORISpecObject_var feature(Feature());
    ZORISpecAttribute_var plug;
    if (!feature || Failed(feature->GetAttribute(attribute, plug.Receive()))) return E_FAIL;
    if (plug) plugs.Append(plug);
    return S_OK;
  }

  static ZORISpecObject_var NextOf(const ZORISpecObject_var& shape) {
    const ZORIShapeFeatureBody_var chained(shape);
    return chained ? ZORISpecObject_var(chained->GetNextShape()) : ZORISpecObject_var();
  }

  // The last shape in the tool, apart from this one.
  ZORISpecObject_var LastShapeOf(const ZORIMechanicalTool_var& tool) const {
    const ZORIDescendants_var children(tool);
    ZORListValZORISpecObject_var shapes;
    if (children) children->GetDirectChildren(ZORIShapeFeatureBody::ClassName(), shapes);
    int last = shapes.Size();
    if (last && ZORFeature::Behind(shapes[last]) == Feature()) --last;
    return last ? shapes[last] : ZORISpecObject_var();
  }
};

ZOR_REGISTER_BOA(ZORIShapeFeatureBody, ZORProceduralViewExt)
ZOR_REGISTER_BOA(ZORIShapeInOutPlugs, ZORProceduralViewExt)
ZOR_REGISTER_BOA(ZORIPrtProceduralView, ZORProceduralViewExt)

// Surfaces form no chain: they only get a place in the tree.
class ZORSurfacicViewExt
    : public ZORExtension<ZORSurfacicViewExt, ZORFeatureExtension, ZORIQORProceduralView> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"QORGeom"}};

  HRESULT Insert(const ZORIDescendants_var& reference, ZORBoolean follow,
                 const ZORISpecObject_var&) override {
    const ZORISpecObject_var surface(Feature());
    if (!surface) return E_FAIL;
    if (reference) PlaceInTree(surface, reference, ZORIBasicTool_var(reference));
    if (follow) MakeCurrent(surface);
    return S_OK;
  }
};

ZOR_REGISTER_BOA(ZORIQORProceduralView, ZORSurfacicViewExt)

// Surfaces in a combining shape have the same interface as solids, but form no chain.
class ZORSurfacicContributionViewExt
    : public ZORExtension<ZORSurfacicContributionViewExt, ZORFeatureExtension, ZORIPrtProceduralView> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORBaseUnknown::MetaObject, {"QORGeomContribution", "BooleanOperationQORGeomCFS"}};

  void Insert(const ZORISpecObject_var& reference) override {
    const ZORISpecObject_var surface(Feature());
    if (reference) PlaceInTree(surface, reference, ZORIBasicTool_var(reference));
    MakeCurrent(surface);
  }
  void Remove() override {}
};

ZOR_REGISTER_BOA(ZORIPrtProceduralView, ZORSurfacicContributionViewExt)
