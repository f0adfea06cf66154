// Sets up the display of a sub result or main functional set. The display side implements it.
#pragma once

#include "ZORInterface.h"

class ZORIFmInit3DGeoVisu : public ZORInterface<ZORIFmInit3DGeoVisu> {
 public:
  // For a main set, `owner` is its combining shape; for a sub result, the combining shape or specification
  // that it belongs to. It may be null.
  virtual HRESULT InitVisu(ZORBaseUnknown* owner) = 0;
};
using ZORIFmInit3DGeoVisu_var = ZORHandle<ZORIFmInit3DGeoVisu>;
