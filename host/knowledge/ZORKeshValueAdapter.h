// Base of values: they only tell what they hold.
#pragma once

#include "ZORIValue.h"
#include "ZORKeshContent.h"

class ZORKeshValueAdapter : public ZORIValue {
 public:
  ZORUnicodeString AsString() const override;
  ZORKesh::Boolean AsBoolean() const override;
  int AsInteger() const override;
  double AsReal() const override;

 protected:
  virtual ZORKeshContent Read() const = 0;
};
