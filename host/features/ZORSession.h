// The one session of the process. Libraries hang their session managers on its late type.
#pragma once

#include "ZORImplementation.h"

class ZORSession : public ZORImplementation {
 public:
  // Borrowed.
  static ZORSession* GetPtrSession();

 private:
  ZORSession();
};
