// Which children the tree shows under a functional element: all of them, unless a derived class hides some.
#pragma once

#include "ZORISpecVisibleChild.h"

class ZORESpecVisibleChildFMAdpt : public ZORISpecVisibleChild {
 public:
  HRESULT VisibilityChildStatus(ZORSpecVisibility visibility, const ZORBaseUnknown* child,
                                int* status) override;
};
