// A list of technological results that a caller hands over together.
#pragma once

#include "ZORInterface.h"

class ZORITerTechResList : public ZORInterface<ZORITerTechResList> {
 public:
  virtual int GetNumberOfResults() = 0;
  // Counts from 0. The caller doesn't release the result.
  virtual ZORBaseUnknown* GetResult(int index) = 0;
};
