// Tells what a feature is built from, except in attributes that ZORIMmrParentChildDescriptor ignores.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIParentChildrenList : public ZORInterface<ZORIParentChildrenList> {
 public:
  virtual HRESULT ListParents(ZORListValZORISpecObject_var& parents) = 0;
};

using ZORIParentChildrenList_var = ZORHandle<ZORIParentChildrenList>;
