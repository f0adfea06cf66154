// Host base class behind ZORIMbiInternalMngt: answers E_NOTIMPL to everything.
#pragma once

#include "ZORIMbiInternalMngt.h"

class ZOREMbiInternalMngtAdpt : public ZORIMbiInternalMngt {
 public:
  HRESULT IsAnElementType(ZORMbiElementType, ZORBoolean&, ZORUnicodeString*) const override {
    return E_NOTIMPL;
  }
  HRESULT IsAFeatureWithInternalStatus(ZORBoolean&) const override { return E_NOTIMPL; }
  HRESULT GetInternalStatusAttrKey(ZORISpecAttrKey**) const override { return E_NOTIMPL; }
  HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown**) const override { return E_NOTIMPL; }
  HRESULT IsAProfilElement(ZORBaseUnknown*, ZORBoolean&) const override { return E_NOTIMPL; }
  HRESULT IsAnApplicativePrivateTool(ZORBaseUnknown*, ZORBoolean&) const override { return E_NOTIMPL; }
  HRESULT GetToolTypeAggregator(ZORMbiToolType&) const override { return E_NOTIMPL; }
  HRESULT GetToolType(ZORMbiToolType&) override { return E_NOTIMPL; }
};
