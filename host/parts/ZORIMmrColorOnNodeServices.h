// Host component "MmrColorOnNodeServices": colours that users put on whole features. Without it they just
// don't follow.
#pragma once

#include "ZORInterface.h"

class ZORIMmiMechanicalFeature;

class ZORIMmrColorOnNodeServices : public ZORInterface<ZORIMmrColorOnNodeServices> {
 public:
  virtual HRESULT ManageColorOnNode(ZORIMmiMechanicalFeature* feature) = 0;
};

using ZORIMmrColorOnNodeServices_var = ZORHandle<ZORIMmrColorOnNodeServices>;
