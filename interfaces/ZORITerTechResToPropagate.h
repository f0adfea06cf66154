// A technological result: data of an application that lies on faces of a part and follows them. It also
// answers ZORITerTechResToPropagateBase and ZORITerTechResToPropagateContributions.
#pragma once

#include "ZORInterface.h"

class ZORITerTechResToPropagate : public ZORInterface<ZORITerTechResToPropagate> {
 public:
  // Copies the technological result. May raise.
  virtual HRESULT Clone(ZORITerTechResToPropagate*& clone) = 0;
};
using ZORITerTechResToPropagate_var = ZORHandle<ZORITerTechResToPropagate>;
