// What a feature does when its activity changes; the activity attribute is the business of the caller.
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
