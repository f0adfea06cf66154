// Deletes a feature. The host calls `remove` once for each feature that is deleted from a document. When the
// document closes, `remove` is called only for the part and the features inside it.
#pragma once

#include "ZORInterface.h"

class LifeCycleObject : public ZORInterface<LifeCycleObject> {
 public:
  // Deletes the feature with its components; `closing` is non-zero while the document closes.
  virtual void remove(int closing) = 0;
};

using LifeCycleObject_var = ZORHandle<LifeCycleObject>;
