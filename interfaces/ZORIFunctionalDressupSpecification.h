// A functional specification that changes the shapes of others, as a chamfer does.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFunctionalDressupSpecification : public ZORInterface<ZORIFunctionalDressupSpecification> {
 public:
  // Lists the elementary specifications in a new list, which the caller deletes.
  virtual HRESULT GetListOfElementaryFuncSpecs(ZORListValZORBaseUnknown_var*& efs) = 0;
};

using ZORIFunctionalDressupSpecification_var = ZORHandle<ZORIFunctionalDressupSpecification>;
