// Deletes a feature. The host calls `remove` for a feature that is deleted from a document, and for all
// features inside it. When the document closes, the host calls it only for the part and what lies inside.
#pragma once

#include "ZORInterface.h"

class LifeCycleObject : public ZORInterface<LifeCycleObject> {
 public:
  // Deletes the feature with its components. `closing` is non-zero while the document closes. When it is 0,
  // parts, root products, main bodies and startups aren't deleted.
  virtual void remove(int closing) = 0;
};

using LifeCycleObject_var = ZORHandle<LifeCycleObject>;
