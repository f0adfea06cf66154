// A value: that of a parameter, or one by itself (ZORKeshValue.h).
#pragma once

#include "ZORInterface.h"
#include "ZORKesh.h"
#include "ZORUnicodeString.h"

class ZORIType;

class ZORIValue : public ZORInterface<ZORIValue> {
 public:
  // Basic type of the value; S_FALSE when it has none.
  virtual HRESULT GetType(ZORIType*& type) const = 0;
  // The value in the type that the operation names. A value of another type, or none, reads as empty text,
  // False or 0; but a Boolean also reads as integer, and an integer as real number.
  virtual ZORUnicodeString AsString() const = 0;
  virtual ZORKesh::Boolean AsBoolean() const = 0;
  virtual int AsInteger() const = 0;
  virtual double AsReal() const = 0;
};

using ZORIValue_var = ZORHandle<ZORIValue>;
