// A functional specification that changes the shapes of others, as a chamfer does.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFunctionalDressupSpecification : public ZORInterface<ZORIFunctionalDressupSpecification> {
 public:
  // Gives a new list of the elementary specifications, which the caller deletes. Null with S_FALSE when there
  // are none.
  virtual HRESULT GetListOfElementaryFuncSpecs(ZORListValZORBaseUnknown_var*& efs) = 0;
};

using ZORIFunctionalDressupSpecification_var = ZORHandle<ZORIFunctionalDressupSpecification>;
