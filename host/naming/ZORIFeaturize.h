// Answered by selections that only last for the moment: keeps them as features of the document.
#pragma once

#include "ZORInterface.h"

class ZORIMfBRep;

class ZORIFeaturize : public ZORInterface<ZORIFeaturize> {
 public:
  // Makes a feature that selects the same cell. It has no father yet; null on failure. Its support is the
  // feature in whose result the cell is looked up: with modes 1 to 3 `support`, with mode 0 the one that the
  // options (ZORMfFeaturization) choose.
  virtual HRESULT Featurize(int mode, ZORBaseUnknown* support, unsigned long options, ZORIMfBRep*& brep) = 0;
};
using ZORIFeaturize_var = ZORHandle<ZORIFeaturize>;
