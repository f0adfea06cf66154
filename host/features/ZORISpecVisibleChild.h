// Visibility of the children of a feature in the tree.
#pragma once

#include "ZORInterface.h"

enum ZORSpecVisibility { ZORSpecVisibility_Tree = 0 };

class ZORISpecVisibleChild : public ZORInterface<ZORISpecVisibleChild> {
 public:
  // `status` becomes 0 when the child is shown, 1 when it is hidden, and 2 when it is hidden but its
  // parameters are shown.
  virtual HRESULT VisibilityChildStatus(ZORSpecVisibility visibility, const ZORBaseUnknown* child,
                                        int* status) = 0;
};

using ZORISpecVisibleChild_var = ZORHandle<ZORISpecVisibleChild>;
