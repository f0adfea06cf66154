// Tells the part of a document. The document's feature container has this interface.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPrtContainer : public ZORInterface<ZORIPrtContainer> {
 public:
  virtual HRESULT GetPart(ZORISpecObject*& part) = 0;
};

using ZORIPrtContainer_var = ZORHandle<ZORIPrtContainer>;
