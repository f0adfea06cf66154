#include "ZOREMechanicalActivityFMAdpt.h"

#include "TrevalonBaseUIServices.h"

HRESULT ZOREMechanicalActivityFMAdpt::ReactWhenActivated() { return SwapActivity(TRUE); }

HRESULT ZOREMechanicalActivityFMAdpt::ReactWhenInActivated() { return SwapActivity(FALSE); }

HRESULT ZOREMechanicalActivityFMAdpt::SwapActivity(ZORBoolean) {
  RedrawNode();
  return S_OK;
}

HRESULT ZOREMechanicalActivityFMAdpt::RedrawNode() { return TrevalonBaseUIServices::RedrawNode(this); }
