// Tells a feature that it was activated or deactivated. The caller writes the activity attribute itself.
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
