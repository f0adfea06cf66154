// Remembers, with the access of a face, edge or vertex, which specification made the cell. The access doesn't
// keep the specification alive.
#include "ZORBaseUnknown_WR.h"
#include "ZORExtension.h"
#include "ZORIFmBRepAccessCache.h"
#include "ZORISpecObject.h"

class ZOREFmBRepAccessCache : public ZORExtension<ZOREFmBRepAccessCache, ZORIFmBRepAccessCache> {
 public:
  static constexpr ZORClassInfo Info{2, ZORIFmBRepAccessCache::MetaObject, {"ZORBRepAccessImpl"}};

  HRESULT SetCachedFuncSpec(ZORBaseUnknown* feature) override {
    if (!feature) return E_FAIL;
    m_specification = feature;
    return S_OK;
  }
  HRESULT GetCachedFuncSpec(ZORISpecObject** feature) override {
    if (!feature) return E_FAIL;
    ZORISpecObject_var cached(m_specification.Get());
    return cached ? HandOut(cached, feature) : S_FALSE;
  }

 private:
  ZORBaseUnknown_WR m_specification;
};
ZOR_REGISTER_BOA(ZORIFmBRepAccessCache, ZOREFmBRepAccessCache)
