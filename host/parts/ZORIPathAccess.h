// The way to an object, from the root of its document down.
#pragma once

#include "ZORInterface.h"

class ZORPathElement;

class ZORIPathAccess : public ZORInterface<ZORIPathAccess> {
 public:
  virtual HRESULT GetPath(ZORPathElement*& path) = 0;
};

using ZORIPathAccess_var = ZORHandle<ZORIPathAccess>;
