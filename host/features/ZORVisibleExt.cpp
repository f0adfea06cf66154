// Host default of ZORISpecVisible: the father tells which of its children the tree shows.
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureExtension.h"
#include "ZORISpecVisible.h"
#include "ZORISpecVisibleChild.h"

class ZORVisibleExt : public ZORExtension<ZORVisibleExt, ZORFeatureExtension, ZORISpecVisible> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  HRESULT GetVisibleFeature(int, ZORBaseUnknown*& shown) override {
    ZORFeature* visibleFeature = Feature();
    // Looks at all ancestors, as a feature below a hidden one counts as hidden, too.
    for (ZORFeature* feature = visibleFeature; feature; feature = feature->GetFather()) {
      if (StatusOf(*feature) != 0) visibleFeature = feature->GetFather();
    }
    ZORBaseUnknown_var found(visibleFeature);
    return HandOut(found, shown);
  }

  int GetVisibilityStatus(int) override { return Feature() ? StatusOf(*Feature()) : 0; }

 private:
  static int StatusOf(const ZORFeature& feature) {
    const ZORISpecVisibleChild_var father(feature.GetFather());
    int status = 0;
    if (father) father->VisibilityChildStatus(ZORSpecVisibility_Tree, &feature, &status);
    return status;
  }
};

ZOR_REGISTER_BOA(ZORISpecVisible, ZORVisibleExt)
