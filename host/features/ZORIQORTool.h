// Kind of a geometrical set.
#pragma once

#include "ZORInterface.h"

class ZORIQORTool : public ZORInterface<ZORIQORTool> {
 public:
  // 1 turns the set into an ordered one.
  virtual HRESULT SetOrdered(int ordered) = 0;
  virtual HRESULT SetType(int type) = 0;
};

using ZORIQORTool_var = ZORHandle<ZORIQORTool>;
