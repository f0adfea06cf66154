// Deletes a feature. The host calls `remove` once for each feature that is deleted from a document. When the
// document closes, it does so only for the part and what that holds.
#pragma once

#include "ZORInterface.h"

class LifeCycleObject : public ZORInterface<LifeCycleObject> {
 public:
  // Deletes the feature with its components; `closing` is non-zero while the document closes.
  virtual void remove(int closing) = 0;
};

using LifeCycleObject_var = ZORHandle<LifeCycleObject>;
