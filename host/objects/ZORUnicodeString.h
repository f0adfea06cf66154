// Text by value, kept as UTF-8 and compared exactly. Positions and lengths count characters from 0.
#pragma once

#include <string>
#include <string_view>

class ZORUnicodeString {
 public:
  ZORUnicodeString(const char* text = "") : m_text(text ? text : "") {}
  ZORUnicodeString(std::string text) : m_text(std::move(text)) {}
  ZORUnicodeString(std::string_view text) : m_text(text) {}

  bool operator==(const ZORUnicodeString& other) const = default;
  ZORUnicodeString operator+(const ZORUnicodeString& other) const { return m_text + other.m_text; }
  ZORUnicodeString& Append(const ZORUnicodeString& text);

  int GetLengthInChar() const;
  bool IsEmpty() const { return m_text.empty(); }
  // Returns the first position of `text` from `start` on, or -1. With mode 0, it's the last position in the
  // whole text.
  int SearchSubString(const ZORUnicodeString& text, int start = 0, int mode = 1) const;
  // Returns up to `length` characters from `start` on; none when `length` is negative.
  ZORUnicodeString SubString(int start, int length) const;
  // Compares byte by byte, without regard to language: negative when `a` comes first, 0 when both are equal.
  static int SortCompare(const ZORUnicodeString& a, const ZORUnicodeString& b);
  static int SortCompare(ZORUnicodeString* a, ZORUnicodeString* b) { return SortCompare(*a, *b); }
  int SortCompare(const ZORUnicodeString& other) const { return SortCompare(*this, other); }
  void ToUpper();

  void BuildFromNum(int number, const char* format = "%d");
  void BuildFromNum(unsigned int number, const char* format = "%u");
  // Returns non-zero when the text is a whole number, and puts that into `number`. Else `number` keeps its
  // value.
  int ConvertToNum(int* number, const char* format = "%d") const;
  // The pointer is valid until this text is changed or destroyed.
  const char* ConvertToChar() const { return m_text.c_str(); }
  const std::string& GetText() const { return m_text; }

 private:
  std::string m_text;
};

inline ZORUnicodeString operator+(const char* a, const ZORUnicodeString& b) {
  return ZORUnicodeString(a) + b;
}

// 8-bit text for names and message keys.
class ZORString {
 public:
  ZORString(const char* text = "") : m_text(text ? text : "") {}
  operator const char*() const { return m_text.c_str(); }

 private:
  std::string m_text;
};
