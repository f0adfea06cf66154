// Children of combining shapes and of what stands in them. When the children are shapes of a solid, their
// father has the result of the last one as its own. This class links the two results when a shape is added at
// the end.
#include "Ancestors.h"
#include "KeyNamed.h"
#include "TrevalonAttributesServices.h"
#include "ZOREDescendantsFMAdpt.h"
#include "ZORExtension.h"
#include "ZORIShapeFeatureBody.h"
#include "ZORIShapeInOutPlugs.h"
#include "ZORISpecAttribute.h"
#include "ZORMbiAttribute.h"

class ZOREDescendantsCFS : public ZORExtension<ZOREDescendantsCFS, ZOREDescendantsFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORIDescendants::MetaObject,
      {"PrtCFS", "PrtCFE", "QORToolCFE", "BooleanOperationPrtCFS", "BooleanOperationQORGeomCFS",
       "ShapeContribution", "DressupContribution", "QORGeomContribution"}};

  void Append(const ZORISpecObject_var& child) override {
    ZOREDescendantsFMAdpt::Append(child);
    const ZORIShapeFeatureBody_var shape = ShapeHeldHere(child);
    if (!shape) return;
    WireOutputs(child);
    if (!shape->GetPreviousShape()) WireInputs(child);
  }

  void Prepend(const ZORISpecObject_var& child) override {
    ZOREDescendantsFMAdpt::Prepend(child);
    if (ShapeHeldHere(child)) WireInputs(child);
  }

  void AddChild(const ZORISpecObject_var& child, int position) override {
    ZOREDescendantsFMAdpt::AddChild(child, position);
    const ZORIShapeFeatureBody_var shape = ShapeHeldHere(child);
    if (!shape) return;
    if (!shape->GetNextShape()) WireOutputs(child);
    if (!shape->GetPreviousShape()) WireInputs(child);
  }

  ZORIFmInit::FMAggregation GetAppendType() override { return ZORIFmInit::FMAggregation_AppendInCFS; }
  ZORIFmInit::FMAggregation GetRemoveType() override { return ZORIFmInit::FMAggregation_RemoveInCFS; }

 private:
  // The child as a shape. Null when it is none, or when it was refused as a child.
  ZORIShapeFeatureBody_var ShapeHeldHere(const ZORISpecObject_var& child) {
    const ZORISpecObject_var father = child ? FatherOf(child) : nullptr;
    return father && father->IsEqual(this) ? ZORIShapeFeatureBody_var(child) : nullptr;
  }

  // Makes the child's result the result of this feature. Plugs are the attributes by which shapes are joined;
  // a child without a plug for its result is the result itself.
  void WireOutputs(const ZORISpecObject_var& child) {
    const ZORIShapeInOutPlugs_var plugs(child);
    ZORListValZORISpecAttribute_var outputs;
    if (plugs) plugs->GetOutputPlugs(outputs);
    if (!outputs.Size()) {
      const ZORISpecAttrAccess_var access(this);
      access->SetSpecObject(KeyNamed(access, ZORMbiAttribute_ResultOUT), child);
      return;
    }
    FollowPlug(ZORMbiAttribute_ResultOUT, outputs[1]);
    for (int i = 2; i <= outputs.Size(); ++i) {
      if (outputs[i]) FollowPlug(outputs[i]->GetName(), outputs[i]);
    }
  }

  // Links this feature's own inputs, if it has any, to those of the child.
  void WireInputs(const ZORISpecObject_var& child) {
    const ZORIShapeInOutPlugs_var plugs(child);
    ZORListValZORISpecAttribute_var inputs;
    if (plugs) plugs->GetInputPlugs(inputs);
    for (const ZORISpecAttribute_var& input : inputs) {
      if (input) FollowPlug(input->GetName(), input);
    }
  }

  // Links this feature's attribute of the given name to the plug: from now on it has the value of the plug.
  void FollowPlug(const ZORUnicodeString& name, ZORISpecAttribute* plug) {
    const ZORISpecAttrAccess_var access(this);
    const ZORISpecAttrKey_var key = KeyNamed(access, name);
    ZORISpecAttrKey_var plugKey;
    ZORISpecAttrAccess_var owner;
    if (!key || !plug ||
        Failed(TrevalonAttributesServices::GetAttrKey(plug, &plugKey.Receive(), &owner.Receive()))) {
      return;
    }
    access->SetValuatingAttribute(key, ZORISpecObject_var(owner), plugKey);
  }
};
ZOR_REGISTER_BOA(ZORIDescendants, ZOREDescendantsCFS)
