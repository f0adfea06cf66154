// Error that names the global functional specification concerned, without keeping it alive. Base of the two
// classes of such errors.
#pragma once

#include "ZORBaseUnknown_WR.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORErrorClass.h"
#include "ZORTrace.h"

template <class Self, class Base>
class ZORFMErrorOnGlobalFuncSpec : public ZORErrorClass<Self, Base> {
 public:
  using ZORErrorClass<Self, Base>::ZORErrorClass;

  HRESULT SetAssociatedGlobalFeature(ZORBaseUnknown* feature) {
    if (!feature) return E_FAIL;
    m_globalFeature = feature;
    return S_OK;
  }
  // E_FAIL when no specification was set, or when it was deleted since.
  HRESULT GetAssociatedGlobalFeature(ZORBaseUnknown** feature) const {
    if (!feature) return E_FAIL;
    *feature = m_globalFeature.Get();
    if (!*feature) return E_FAIL;
    (*feature)->AddRef();
    return S_OK;
  }

  void Dump(ZORUnicodeString& text) override {
    Base::Dump(text);
    if (ZORBaseUnknown* const feature = m_globalFeature.Get()) {
      ZORTrace(ZORTraceKind::Information,
               " <GloblaFuncSpec : " + ZOREFunctionalDebugServicesAdpt::DumpOBJ(feature, 0) + " >");
    }
  }

 private:
  ZORBaseUnknown_WR m_globalFeature;
};
