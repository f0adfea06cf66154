// Tells observers that the value of a parameter has changed, and holds this parameter.
#pragma once

#include "ZORExtension.h"
#include "ZORNotification.h"

class ZORParmNotification final : public ZORExtension<ZORParmNotification, ZORNotification> {
 public:
  static constexpr ZORClassInfo Info{1, ZORBaseUnknown::MetaObject};

  explicit ZORParmNotification(ZORBaseUnknown* parameter) : m_parameter(parameter) {}
  ZORBaseUnknown* GetParameter() const { return m_parameter; }

 private:
  ZORBaseUnknown_var m_parameter;
};
