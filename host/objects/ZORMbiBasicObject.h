// Base of small objects that have a name and are shared by references.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORUnicodeString.h"

class ZORMbiBasicObject : public ZORBaseUnknown {
 public:
  explicit ZORMbiBasicObject(const ZORUnicodeString& name) : m_name(name) {}

  virtual const ZORUnicodeString& BasicObjectName() const { return m_name; }
  virtual ZORUnicodeString ToString() const { return m_name; }

 private:
  ZORUnicodeString m_name;
};
