// Children of functional specifications. A specification holds the constraints between its own elements;
// other constraints go to the tool that holds the result of its functional body.
#pragma once

#include "ZOREDescendantsFMAdpt.h"

class ZOREDescendantsFuncSpecAdpt : public ZOREDescendantsFMAdpt {
 public:
  ZORISpecObject_var GetWorkObject(const ZORISpecObject_var& child) override;
  ZORISpecObject_var GetToolForInsertion(const ZORISpecObject_var& child) override;
};
