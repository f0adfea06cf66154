// Deletion of a feature. The host calls it once for each feature that goes.
#pragma once

#include "ZORInterface.h"

class LifeCycleObject : public ZORInterface<LifeCycleObject> {
 public:
  // Deletes the feature with its components; `closing` is non-zero while the document closes.
  virtual void remove(int closing) = 0;
};

using LifeCycleObject_var = ZORHandle<LifeCycleObject>;
