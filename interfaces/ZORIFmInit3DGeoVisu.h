// Sets up the display of a functional result, sub result or main functional set. The display side implements
// it.
#pragma once

#include "ZORInterface.h"

class ZORIFmInit3DGeoVisu : public ZORInterface<ZORIFmInit3DGeoVisu> {
 public:
  // The owner is a combining shape or the owner of a sub result, or null.
  virtual HRESULT InitVisu(ZORBaseUnknown* owner) = 0;
};
using ZORIFmInit3DGeoVisu_var = ZORHandle<ZORIFmInit3DGeoVisu>;
