// The inputs by which a feature depends on other documents. Features of this host have one at most.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMmiMechanicalFeature : public ZORInterface<ZORIMmiMechanicalFeature> {
 public:
  virtual void GetExternalSpecifications(ZORListValZORISpecObject_var& specifications) = 0;
  virtual HRESULT ResetAllExternalSpecifications(const ZORListValZORISpecObject_var& specifications) = 0;
};

using ZORIMmiMechanicalFeature_var = ZORHandle<ZORIMmiMechanicalFeature>;
