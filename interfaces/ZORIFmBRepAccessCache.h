// Keeps, on the access of a cell, the specification that made it.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFmBRepAccessCache : public ZORInterface<ZORIFmBRepAccessCache> {
 public:
  virtual HRESULT SetCachedFuncSpec(ZORBaseUnknown* feature) = 0;
  // S_FALSE when there is none, or none any more.
  virtual HRESULT GetCachedFuncSpec(ZORISpecObject** feature) = 0;
};
using ZORIFmBRepAccessCache_var = ZORHandle<ZORIFmBRepAccessCache>;
