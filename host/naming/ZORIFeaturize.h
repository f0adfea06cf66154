// Answered by selections that only last for the moment: keeps them as features of the document.
#pragma once

#include "ZORInterface.h"

class ZORIMfBRep;

class ZORIFeaturize : public ZORInterface<ZORIFeaturize> {
 public:
  // Makes a feature that selects the same cell. It has no father yet; null on failure. With mode 0 the
  // options (ZORMfFeaturization) tell on which feature it stands, with modes 1 to 3 it stands on `support`.
  virtual HRESULT Featurize(int mode, ZORBaseUnknown* support, unsigned long options, ZORIMfBRep*& brep) = 0;
};
using ZORIFeaturize_var = ZORHandle<ZORIFeaturize>;
