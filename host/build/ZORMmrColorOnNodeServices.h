// Colours that users put on faces.
#pragma once

#include "HResult.h"

class ZORIMmiMechanicalFeature;

class ZORMmrColorOnNodeServices {
 public:
  // Is there to carry the colours over to the feature's new result. There is nothing to do: a colour is kept
  // under the name of its face, and this name outlives the body.
  static HRESULT ManageDelegatedBRepFeatureAtUpdate(ZORIMmiMechanicalFeature* feature) {
    return feature ? S_OK : E_FAIL;
  }
};
