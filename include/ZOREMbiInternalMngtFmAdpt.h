// Tells what kind of element a functional element is, and where it keeps its status and configuration.
#pragma once

#include "ZOREMbiInternalMngtAdpt.h"

class ZOREMbiInternalMngtFmAdpt : public ZOREMbiInternalMngtAdpt {
 public:
  HRESULT IsAnElementType(ZORMbiElementType type, ZORBoolean& is, ZORUnicodeString* text) const override;
  HRESULT IsAFeatureWithInternalStatus(ZORBoolean& is) const override;
  HRESULT GetInternalStatusAttrKey(ZORISpecAttrKey** key) const override;
  HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) const override;
  HRESULT IsAProfilElement(ZORBaseUnknown* feature, ZORBoolean& is) const override;
  HRESULT IsAnApplicativePrivateTool(ZORBaseUnknown* object, ZORBoolean& is) const override;
  HRESULT GetToolTypeAggregator(ZORMbiToolType& type) const override;
};
