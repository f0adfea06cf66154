// Tells a feature that it is being activated or deactivated. This doesn't write the feature's own activity
// attribute, which may still have its old value.
#pragma once

#include "ZORInterface.h"

class ZORIMechanicalActivity : public ZORInterface<ZORIMechanicalActivity> {
 public:
  virtual HRESULT ReactWhenActivated() = 0;
  virtual HRESULT ReactWhenInActivated() = 0;
  virtual HRESULT SwapActivity(ZORBoolean activate) = 0;
  virtual HRESULT RedrawNode() = 0;
};

using ZORIMechanicalActivity_var = ZORHandle<ZORIMechanicalActivity>;
