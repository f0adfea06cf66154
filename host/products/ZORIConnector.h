// Refers to an element that is seen through an instance of an assembly, or published under a name.
#pragma once

#include "ZORInterface.h"

class ZORIProduct;

class ZORIConnector : public ZORInterface<ZORIConnector> {
 public:
  virtual HRESULT GetPointedElement(ZORBaseUnknown*& element) = 0;
  // The instance through which the element is seen; a failure for a publication.
  virtual HRESULT GetProduct(ZORIProduct*& product) = 0;
};
using ZORIConnector_var = ZORHandle<ZORIConnector>;
