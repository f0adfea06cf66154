// A functional specification that changes what others bring.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFunctionalDressupSpecification : public ZORInterface<ZORIFunctionalDressupSpecification> {
 public:
  // In a new list.
  virtual HRESULT GetListOfElementaryFuncSpecs(ZORListValZORBaseUnknown_var*& efs) = 0;
};

using ZORIFunctionalDressupSpecification_var = ZORHandle<ZORIFunctionalDressupSpecification>;
