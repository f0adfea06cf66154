// Colours that users put on faces.
#pragma once

#include "HResult.h"

class ZORIMmiMechanicalFeature;

class ZORMmrColorOnNodeServices {
 public:
  // Carries the colours over to the feature's new result: nothing to do, since whatever is put on a face is
  // kept by its name, which outlives the body.
  static HRESULT ManageDelegatedBRepFeatureAtUpdate(ZORIMmiMechanicalFeature* feature) {
    return feature ? S_OK : E_FAIL;
  }
};
