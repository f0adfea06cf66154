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

// Tells which outside features a functional set in a template needs: those that its specifications need. When
// no specification needs another feature, the answer is all outside features that are inputs of the set or
// of its content.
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

  // Lets the functional sets around the copied set count the hidden specifications in it.
  HRESULT RestoreOnInstanciation(const ZORListValZORISpecObject_var* features, int mode) override {
    const HRESULT restored = ZOREUdfExternalViewFMAdpt::RestoreOnInstanciation(features, mode);
    const ZORISpecObject_var father = FatherOf(this);
    if (Failed(restored) || !father) return restored;
    return TrevalonGhostServices::ManageAllAggregatedElementGhostStatusCache(
        father, this, ZORIFmInit::FMAggregation_Append);
  }
};
ZOR_REGISTER_BOA(ZORIUdfExternalView, ZOREUdfExternalViewFunctionalSet)
