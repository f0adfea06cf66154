// Shows functional elements in colour, through the interactive frame.
#pragma once

#include "ZOREMbiColorRepMngtAdpt.h"

class ZOREMbiColorRepMngtFmAdpt : public ZOREMbiColorRepMngtAdpt {
 public:
  HRESULT AddRepWithColor(ZOR3DBagRep* bag, ZORBaseUnknown* feature, const ZORMbiColor& colour) override;
};
