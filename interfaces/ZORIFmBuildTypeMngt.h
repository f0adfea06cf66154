// Remembers the build type on a surfacic specification: a number that only applications set and read.
#pragma once

#include "ZORInterface.h"

class ZORIFmBuildTypeMngt : public ZORInterface<ZORIFmBuildTypeMngt> {
 public:
  // Stores the value in the extension object, not in the document.
  virtual HRESULT SetBuildType(const unsigned int* type) = 0;
  // Reads the stored value; 1 before anything was stored.
  virtual HRESULT GetBuildType(unsigned int* type) = 0;
};
using ZORIFmBuildTypeMngt_var = ZORHandle<ZORIFmBuildTypeMngt>;
