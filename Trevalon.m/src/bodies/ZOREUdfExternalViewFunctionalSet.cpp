#include "Ancestors.h"
#include "FeatureSet.h"
#include "Features.h"
#include "KeepWhere.h"
#include "OwnedList.h"
#include "TrevalonGhostServices.h"
#include "TrevalonServices.h"
#include "ZOREUdfExternalViewFMAdpt.h"
#include "ZORExtension.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORUdfAttributes.h"

namespace {

ZORISpecObject_var PointedBy(const ZORBaseUnknown_var& attribute) {
  return dynamic_cast<ZORUdfAttributes&>(*attribute).GetSpecObject();
}

}  // namespace

// In a template, a functional set needs from outside what its specifications need from there. When they need
// nothing, the set needs all that it refers to itself.
class ZOREUdfExternalViewFunctionalSet
    : public ZORExtension<ZOREUdfExternalViewFunctionalSet, ZOREUdfExternalViewFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIUdfExternalView::MetaObject, {"FunctionalSet"}};

  bool MayAddFeatures() const override { return false; }

  Features* GetExternalParentsAttributes(ZORSysSimpleHashTable* visited, int mode) override {
    Features* const attributes = ZOREUdfExternalViewFMAdpt::GetExternalParentsAttributes(visited, mode);
    if (!attributes) return nullptr;
    OwnedList<ZORListValZORBaseUnknown_var> specifications;
    TrevalonServices::ListAllFunctionalChildren(
        this, specifications.Receive(), ZORIFunctionalSpecification::ClassName(), ZORFmFuncElemType_InSet);
    ZORListValZORBaseUnknown_var needed;
    for (const ZORBaseUnknown_var& specification : specifications) {
      const ZORIUdfExternalView_var view(specification);
      OwnedList<Features> own;
      if (view) own.Receive() = view->GetExternalParentsAttributes(visited, mode);
      for (const ZORBaseUnknown_var& attribute : own) needed.Append(PointedBy(attribute));
    }
    if (!needed.Size()) return attributes;
    // Only those attributes stay that lead to what a specification needs.
    const FeatureSet neededFeatures(&needed);
    KeepWhere(*attributes,
              [&](const ZORBaseUnknown_var& each) { return neededFeatures.Has(PointedBy(each)); });
    return attributes;
  }

  // Tells the father once more that it has got the set, so that the father counts the hidden specifications
  // in the set. When the set was put there, it was still empty.
  HRESULT RestoreOnInstanciation(const ZORListValZORISpecObject_var* features, int mode) override {
    const HRESULT restored = ZOREUdfExternalViewFMAdpt::RestoreOnInstanciation(features, mode);
    const ZORISpecObject_var father = FatherOf(this);
    if (Failed(restored) || !father) return restored;
    return TrevalonGhostServices::ManageAllAggregatedElementGhostStatusCache(
        father, this, ZORIFmInit::FMAggregation_Append);
  }
};
ZOR_REGISTER_BOA(ZORIUdfExternalView, ZOREUdfExternalViewFunctionalSet)
