// Shows functional elements in colour. It leaves the drawing to the user interface
// (ZORIFunctionalUIServices).
#pragma once

#include "ZOREMbiColorRepMngtAdpt.h"

class ZOREMbiColorRepMngtFmAdpt : public ZOREMbiColorRepMngtAdpt {
 public:
  HRESULT AddRepWithColor(ZOR3DBagRep* bag, ZORBaseUnknown* feature, const ZORMbiColor& colour) override;
};
