// For an import whose new result can't be traced back to its old one. It becomes the import's update error.
#pragma once

#include "ZORErrorClass.h"

class ZORReportNoBridgeError : public ZORErrorClass<ZORReportNoBridgeError, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
