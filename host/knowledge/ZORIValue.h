// Value of a parameter, or a plain one (ZORKeshValue.h).
#pragma once

#include "ZORInterface.h"
#include "ZORKesh.h"
#include "ZORUnicodeString.h"

class ZORIType;

class ZORIValue : public ZORInterface<ZORIValue> {
 public:
  // Basic type of the value; S_FALSE for a reading that has none.
  virtual HRESULT GetType(ZORIType*& type) const = 0;
  // In the form of that type: another one, or no value, reads as empty text, False or 0. But a Boolean reads
  // as integer too.
  virtual ZORUnicodeString AsString() const = 0;
  virtual ZORKesh::Boolean AsBoolean() const = 0;
  virtual int AsInteger() const = 0;
  virtual double AsReal() const = 0;
};

using ZORIValue_var = ZORHandle<ZORIValue>;
