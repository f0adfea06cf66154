// Remembers for a selected cell which specification made it.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFmBRepAccessCache : public ZORInterface<ZORIFmBRepAccessCache> {
 public:
  virtual HRESULT SetCachedFuncSpec(ZORBaseUnknown* feature) = 0;
  // S_FALSE when no specification is remembered, or when it was deleted.
  virtual HRESULT GetCachedFuncSpec(ZORISpecObject** feature) = 0;
};
using ZORIFmBRepAccessCache_var = ZORHandle<ZORIFmBRepAccessCache>;
