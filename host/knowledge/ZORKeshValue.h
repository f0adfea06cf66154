// A plain value, to be given to a parameter:
//
//   activity->SetValue(ZORKeshValue::OfBoolean(false));
#pragma once

#include "ZORKeshValueAdapter.h"

class ZORKeshValue final : public ZORKeshValueAdapter {
 public:
  static ZORIValue_var OfBoolean(bool value);
  static ZORIValue_var OfInteger(int value);
  static ZORIValue_var OfReal(double value);
  static ZORIValue_var OfString(const ZORUnicodeString& value);

  HRESULT GetType(ZORIType*& type) const override;

 private:
  explicit ZORKeshValue(ZORKeshContent content) : m_content(std::move(content)) {}
  static ZORIValue_var Make(ZORKeshContent content);
  ZORKeshContent Read() const override { return m_content; }

  ZORKeshContent m_content;
};
