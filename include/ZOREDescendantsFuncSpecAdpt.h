// Children of functional specifications. A specification holds the constraints between its own results. A
// constraint with a result of another specification goes to the tool that has the functional body's result.
#pragma once

#include "ZOREDescendantsFMAdpt.h"

class ZOREDescendantsFuncSpecAdpt : public ZOREDescendantsFMAdpt {
 public:
  ZORISpecObject_var GetWorkObject(const ZORISpecObject_var& child) override;
  ZORISpecObject_var GetToolForInsertion(const ZORISpecObject_var& child) override;
};
