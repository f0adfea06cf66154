// Technological results that a caller gives together.
#pragma once

#include "ZORInterface.h"

class ZORITerTechResList : public ZORInterface<ZORITerTechResList> {
 public:
  virtual int GetNumberOfResults() = 0;
  // From 0; borrowed.
  virtual ZORBaseUnknown* GetResult(int index) = 0;
};
