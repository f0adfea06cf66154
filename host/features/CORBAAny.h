// Value of a named property of a feature (ZORIProperty): a text, which may be empty, or an unsigned integer.
#pragma once

#include <variant>

#include "ZORUnicodeString.h"

class CORBAAny {
 public:
  void SetString(const ZORUnicodeString& text) { m_value = text; }
  // Empty when the value is a number.
  ZORUnicodeString GetString() const {
    const auto* text = std::get_if<ZORUnicodeString>(&m_value);
    return text ? *text : ZORUnicodeString();
  }
  void SetUnsignedInteger(unsigned int number) { m_value = number; }
  // 0 when the value is a text.
  unsigned int GetUnsignedInteger() const {
    const auto* number = std::get_if<unsigned int>(&m_value);
    return number ? *number : 0;
  }
  bool IsString() const { return m_value.index() == 0; }
  bool operator==(const CORBAAny&) const = default;

 private:
  std::variant<ZORUnicodeString, unsigned int> m_value;
};
