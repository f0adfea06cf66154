// Makes kept selections in the container that holds all features of a part.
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

  // Selections for the moment look for their cell at each question. So the host caches nothing that it would
  // have to forget here.
  HRESULT RemoveBRepAccesses(const ZORListValZORBaseUnknown_var&) override { return S_OK; }
  HRESULT UnsetAllBRepAccess() override { return S_OK; }
  HRESULT UnsetBRepAccesses(ZORBrpRoot*) override { return S_OK; }
};

ZOR_REGISTER_BOA(ZORIMfBRepFactory, ZORMfBRepContainerExt)
ZOR_REGISTER_BOA(ZORIBRepAccessFactory, ZORMfBRepContainerExt)
