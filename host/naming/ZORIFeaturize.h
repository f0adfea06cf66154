// Answered by selections that only last for the moment: keeps them as features of the document.
#pragma once

#include "ZORInterface.h"

class ZORIMfBRep;

class ZORIFeaturize : public ZORInterface<ZORIFeaturize> {
 public:
  // Makes a feature that keeps the selection. It has no father yet; null on failure. It looks up the cell in
  // the result of another feature, its support. With modes 1 to 3, this is `support`. With mode 0, the
  // options (ZORMfFeaturization) choose a support, or none.
  virtual HRESULT Featurize(int mode, ZORBaseUnknown* support, unsigned long options, ZORIMfBRep*& brep) = 0;
};
using ZORIFeaturize_var = ZORHandle<ZORIFeaturize>;
