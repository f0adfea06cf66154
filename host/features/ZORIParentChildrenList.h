// Tells what a feature is built from. Features in attributes that its ZORIMmrParentChildDescriptor ignores
// are left out.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIParentChildrenList : public ZORInterface<ZORIParentChildrenList> {
 public:
  virtual HRESULT ListParents(ZORListValZORISpecObject_var& parents) = 0;
};

using ZORIParentChildrenList_var = ZORHandle<ZORIParentChildrenList>;
