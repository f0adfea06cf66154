// No topological bridge leads from the old result to the new one. Becomes the import's update error.
#pragma once

#include "ZORErrorClass.h"

class ZORReportNoBridgeError : public ZORErrorClass<ZORReportNoBridgeError, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
