// The one session of the process. Libraries add their session managers to it as extensions of its late type.
#pragma once

#include "ZORImplementation.h"

class ZORSession : public ZORImplementation {
 public:
  // Returns the session. The caller doesn't release it.
  static ZORSession* GetPtrSession();

 private:
  ZORSession();
};
