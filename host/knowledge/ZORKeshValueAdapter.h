// Base of values. A derived class tells what its value holds, and its type.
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
