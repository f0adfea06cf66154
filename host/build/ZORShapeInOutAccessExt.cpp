#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureExtension.h"
#include "ZORIShapeInOutAccess.h"
#include "ZORISpecAttribute.h"
#include "ZORISpecObject.h"
#include "ZORMbiAttribute.h"

namespace {

// The feature that the attribute refers to, directly or by links to other attributes; null when there is
// none.
ZORFeature* FeatureIn(const ZORFeature* owner, ZORAttributeName attribute) {
  const ZORFeature::Slot slot = owner ? owner->FindSlot(attribute) : ZORFeature::NoSlot;
  if (slot == ZORFeature::NoSlot) return nullptr;
  const auto* const reference = std::get_if<ZORReferenceBox>(&owner->GetValue(slot));
  return reference && *reference ? &(*reference)->Target() : nullptr;
}

}  // namespace

// Reads from a shape's attributes which result the shape starts from, and which feature holds the result that
// it makes.
class ZORShapeInOutAccessExt
    : public ZORExtension<ZORShapeInOutAccessExt, ZORFeatureExtension, ZORIShapeInOutAccess> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORBaseUnknown::MetaObject,
      {"ShapeFeature", "FunctionalSolid", "MainFunctionalSetSolid", "PrtCFS", "QORGeomContribution"}};

  HRESULT GetResultIn(ZORISpecObject*& result) override {
    static const ZORAttributeName attribute = ZORInternAttributeName(ZORMbiAttribute_ResultIN);
    result = ZORISpecObject_var(FeatureIn(Feature(), attribute)).Detach();
    return S_OK;
  }

  HRESULT GetResultOut(ZORISpecObject*& result) override {
    static const ZORAttributeName attribute = ZORInternAttributeName(ZORMbiAttribute_ResultOUT);
    ZORFeature* const separate = FeatureIn(Feature(), attribute);
    result = ZORISpecObject_var(separate ? separate : Feature()).Detach();
    return result ? S_OK : E_FAIL;
  }

  HRESULT GetResultOutAttribute(ZORISpecAttribute*& attribute) override {
    attribute = nullptr;
    const ZORISpecObject_var feature(Feature());
    return feature ? feature->GetAttribute(ZORMbiAttribute_ResultOUT, attribute) : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIShapeInOutAccess, ZORShapeInOutAccessExt)
