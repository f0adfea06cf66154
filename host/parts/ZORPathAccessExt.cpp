// Host default of ZORIPathAccess: the path leads from the feature's outermost father down to the feature.
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureExtension.h"
#include "ZORIPathAccess.h"
#include "ZORPathElement.h"

class ZORPathAccessExt : public ZORExtension<ZORPathAccessExt, ZORFeatureExtension, ZORIPathAccess> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  HRESULT GetPath(ZORPathElement*& path) override {
    path = nullptr;
    if (!Feature() || Feature()->IsNull()) return E_FAIL;
    path = new ZORPathElement;
    for (ZORFeature* feature = Feature(); feature; feature = feature->GetFather())
      path->AddFatherElement(feature);
    return S_OK;
  }
};

ZOR_REGISTER_BOA(ZORIPathAccess, ZORPathAccessExt)
