// A formula, rule or check.
#pragma once

#include "ZORInterface.h"
#include "ZORKesh.h"

class ZORIKeshRelation : public ZORInterface<ZORIKeshRelation> {
 public:
  // A relation with status 0, or one that is hidden, isn't shown among those of its feature.
  virtual int GetStatus() = 0;
  virtual ZORKesh::Boolean IsHidden() = 0;
};

using ZORIKeshRelation_var = ZORHandle<ZORIKeshRelation>;
