#include "ZORUnicodeString.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cstdio>

namespace {

bool StartsCharacter(char byte) { return (static_cast<unsigned char>(byte) & 0xC0) != 0x80; }

int CountCharacters(std::string_view text) {
  return static_cast<int>(std::count_if(text.begin(), text.end(), StartsCharacter));
}

std::size_t ByteOf(std::string_view text, int character) {
  std::size_t byte = 0;
  for (; byte < text.size(); ++byte) {
    if (StartsCharacter(text[byte]) && character-- <= 0) break;
  }
  return byte;
}

template <class Number>
std::string FormatNumber(Number number, const char* format) {
  char buffer[64];
  std::snprintf(buffer, sizeof buffer, format, number);
  return buffer;
}

}  // namespace

ZORUnicodeString& ZORUnicodeString::Append(const ZORUnicodeString& text) {
  m_text += text.m_text;
  return *this;
}

int ZORUnicodeString::GetLengthInChar() const { return CountCharacters(m_text); }

int ZORUnicodeString::SearchSubString(const ZORUnicodeString& text, int start, int mode) const {
  const std::size_t found =
      mode == 0 ? m_text.rfind(text.m_text) : m_text.find(text.m_text, ByteOf(m_text, start));
  return found == std::string::npos ? -1 : CountCharacters(std::string_view(m_text).substr(0, found));
}

ZORUnicodeString ZORUnicodeString::SubString(int start, int length) const {
  if (length <= 0) return {};
  const std::string_view rest = std::string_view(m_text).substr(ByteOf(m_text, start));
  return rest.substr(0, ByteOf(rest, length));
}

int ZORUnicodeString::SortCompare(const ZORUnicodeString& a, const ZORUnicodeString& b) {
  return a.m_text.compare(b.m_text);
}

void ZORUnicodeString::ToUpper() {
  std::ranges::transform(m_text, m_text.begin(), [](char c) {
    return static_cast<unsigned char>(c) < 0x80 ? static_cast<char>(std::toupper(c)) : c;
  });
}

void ZORUnicodeString::BuildFromNum(int number, const char* format) { m_text = FormatNumber(number, format); }
void ZORUnicodeString::BuildFromNum(unsigned int number, const char* format) {
  m_text = FormatNumber(number, format);
}

int ZORUnicodeString::ConvertToNum(int* number, const char*) const {
  int value = 0;
  const char* const end = m_text.data() + m_text.size();
  const auto [stop, error] = std::from_chars(m_text.data(), end, value);
  if (m_text.empty() || error != std::errc{} || stop != end) return 0;
  if (number) *number = value;
  return 1;
}
