// Visibility of the children of a feature in the tree.
#pragma once

#include "ZORInterface.h"

enum ZORSpecVisibility { ZORSpecVisibility_Tree = 0 };

class ZORISpecVisibleChild : public ZORInterface<ZORISpecVisibleChild> {
 public:
  // The status as in ZORISpecVisible.
  virtual HRESULT VisibilityChildStatus(ZORSpecVisibility visibility, const ZORBaseUnknown* child,
                                        int* status) = 0;
};

using ZORISpecVisibleChild_var = ZORHandle<ZORISpecVisibleChild>;
