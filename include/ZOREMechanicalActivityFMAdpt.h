// What functional features do when their activity changes: by default, they redraw their node in the tree.
#pragma once

#include "ZORIMechanicalActivity.h"

class ZOREMechanicalActivityFMAdpt : public ZORIMechanicalActivity {
 public:
  HRESULT ReactWhenActivated() override;
  HRESULT ReactWhenInActivated() override;
  HRESULT SwapActivity(ZORBoolean activate) override;
  HRESULT RedrawNode() override;
};
