// Host base of ZORIInputDescription. Override what your feature can tell: by default, each operation answers
// E_NOTIMPL.
#pragma once

#include "ZORIInputDescription.h"

class ZORIniInputDescriptionAdaptor : public ZORIInputDescription {
 public:
  HRESULT GetListOfModifiedFeatures(ZORListValZORBaseUnknown_var&) override { return E_NOTIMPL; }
  HRESULT GetMainInput(ZORBaseUnknown*&) override { return E_NOTIMPL; }
  HRESULT GetFeatureType(int&) override { return E_NOTIMPL; }
  HRESULT GetListOfDimensioningFeatures(ZORListValZORBaseUnknown_var&) override { return E_NOTIMPL; }
};
