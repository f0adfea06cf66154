// Host component "MmrColorOnNodeServices": colours that users put on whole features. This host lacks it, so
// results don't get these colours.
#pragma once

#include "ZORInterface.h"

class ZORIMmiMechanicalFeature;

class ZORIMmrColorOnNodeServices : public ZORInterface<ZORIMmrColorOnNodeServices> {
 public:
  virtual HRESULT ManageColorOnNode(ZORIMmiMechanicalFeature* feature) = 0;
};

using ZORIMmrColorOnNodeServices_var = ZORHandle<ZORIMmrColorOnNodeServices>;
