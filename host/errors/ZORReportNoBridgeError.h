// For an import whose new result can't be traced back to its old one. The import then gets an update error
// that is made of this one.
#pragma once

#include "ZORErrorClass.h"

class ZORReportNoBridgeError : public ZORErrorClass<ZORReportNoBridgeError, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
