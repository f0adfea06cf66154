// A formula, rule or check.
#pragma once

#include "ZORInterface.h"
#include "ZORKesh.h"

class ZORIKeshRelation : public ZORInterface<ZORIKeshRelation> {
 public:
  // Status 0 or hidden True: not shown as the feature's own.
  virtual int GetStatus() = 0;
  virtual ZORKesh::Boolean IsHidden() = 0;
};

using ZORIKeshRelation_var = ZORHandle<ZORIKeshRelation>;
