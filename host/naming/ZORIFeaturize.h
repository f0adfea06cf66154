// Answered by transient selections: keeps them as features of the document.
#pragma once

#include "ZORInterface.h"

class ZORIMfBRep;

class ZORIFeaturize : public ZORInterface<ZORIFeaturize> {
 public:
  // New feature of the same cell, without father; null on failure. Mode 0: it stands where the options
  // (ZORMfFeaturization) tell; 1 to 3: on the support given.
  virtual HRESULT Featurize(int mode, ZORBaseUnknown* support, unsigned long options, ZORIMfBRep*& brep) = 0;
};
using ZORIFeaturize_var = ZORHandle<ZORIFeaturize>;
