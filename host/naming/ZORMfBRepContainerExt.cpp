// Kept selections lie in the same container as all features of their part.
#include "ZORBRepAccess.h"
#include "ZORIBRepAccessFactory.h"
#include "ZORIMfBRepFactory.h"
#include "ZORMfFeaturization.h"
#include "ZORMfIntersectionEdge.h"

class ZORMfBRepContainerExt
    : public ZORExtension<ZORMfBRepContainerExt, ZORIMfBRepFactory, ZORIBRepAccessFactory> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"PartContainer"}};

  HRESULT FeaturizeBRep(ZORIBRepAccess* access, unsigned long options, ZORIMfBRep*& brep) override {
    brep = nullptr;
    const ZORIContainer_var container(GetImpl());
    if (access) return ZORMfBRep::Make(*container, *access, 0, nullptr, options, brep);
    if (!(options & MfFeaturizeIntersection)) return E_FAIL;
    return ZORMfIntersectionEdge::Make(*ZORFeatureContainer::Behind(container), nullptr, brep);
  }

  // Transient selections are resolved at each question, so nothing is cached for them.
  HRESULT RemoveBRepAccesses(const ZORListValZORBaseUnknown_var&) override { return S_OK; }
  HRESULT UnsetAllBRepAccess() override { return S_OK; }
  HRESULT UnsetBRepAccesses(ZORBrpRoot*) override { return S_OK; }
};

ZOR_REGISTER_BOA(ZORIMfBRepFactory, ZORMfBRepContainerExt)
ZOR_REGISTER_BOA(ZORIBRepAccessFactory, ZORMfBRepContainerExt)
