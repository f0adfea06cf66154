// Kind of a geometrical set.
#pragma once

#include "ZORInterface.h"

class ZORIQORTool : public ZORInterface<ZORIQORTool> {
 public:
  // 1 makes the set an ordered one; anything else makes it unordered.
  virtual HRESULT SetOrdered(int ordered) = 0;
  // Has no effect here: sets take any kind of surfacic result.
  virtual HRESULT SetType(int type) = 0;
};

using ZORIQORTool_var = ZORHandle<ZORIQORTool>;
