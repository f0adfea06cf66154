// Mark of the feature container of a part document.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPrtContainer : public ZORInterface<ZORIPrtContainer> {
 public:
  virtual HRESULT GetPart(ZORISpecObject*& part) = 0;
};

using ZORIPrtContainer_var = ZORHandle<ZORIPrtContainer>;
