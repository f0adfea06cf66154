// Short 8-bit text: the name of an untyped value.
#pragma once

#include <string>

class ZOROmxKeyString {
 public:
  ZOROmxKeyString(const char* text = "") : m_text(text ? text : "") {}

  bool operator==(const ZOROmxKeyString&) const = default;
  bool IsEmpty() const { return m_text.empty(); }
  const char* GetText() const { return m_text.c_str(); }

 private:
  std::string m_text;
};
