// Tells which features carry the dimensions of a feature.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIInputDescription : public ZORInterface<ZORIInputDescription> {
 public:
  virtual HRESULT GetListOfModifiedFeatures(ZORListValZORBaseUnknown_var& features) = 0;
  virtual HRESULT GetMainInput(ZORBaseUnknown*& input) = 0;
  virtual HRESULT GetFeatureType(int& type) = 0;
  // Appends the features that carry the dimensions shown for this one.
  virtual HRESULT GetListOfDimensioningFeatures(ZORListValZORBaseUnknown_var& features) = 0;
};

using ZORIInputDescription_var = ZORHandle<ZORIInputDescription>;
