// How a feature is shown in colour.
#pragma once

#include "ZORInterface.h"

class ZOR3DBagRep;
class ZORMbiColor;

class ZORIMbiColorRepMngt : public ZORInterface<ZORIMbiColorRepMngt> {
 public:
  // Adds a representation of the object to the bag.
  virtual HRESULT AddRepWithColor(ZOR3DBagRep* bag, ZORBaseUnknown* object, const ZORMbiColor& colour) = 0;
};
using ZORIMbiColorRepMngt_var = ZORHandle<ZORIMbiColorRepMngt>;
