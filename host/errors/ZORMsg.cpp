#include "ZORMsg.h"

#include <algorithm>
#include <cctype>

namespace {

// The highest number that a parameter may have; a higher one is a slip of the message's author.
constexpr int MostParameters = 99;

bool IsDigit(char c) { return std::isdigit(static_cast<unsigned char>(c)) != 0; }

// Number of the parameter that starts there ("/p12"), and steps over it; 0 when none does.
int ReadParameter(const std::string& text, std::size_t& at) {
  if (text.compare(at, 2, "/p") != 0 || at + 2 >= text.size() || !IsDigit(text[at + 2])) return 0;
  int number = 0;
  for (at += 2; at < text.size() && IsDigit(text[at]); ++at)
    number = std::min(number * 10 + (text[at] - '0'), MostParameters + 1);
  return number;
}

}  // namespace

// In one pass: a parameter may hold any text, even "/p1". An empty one takes along the blank behind it.
ZORUnicodeString ZORMsg::BuildMessage(const ZORUnicodeString* parameters, int count) const {
  count = std::min(count, MostParameters);
  std::string message;
  for (std::size_t at = 0; at < m_text.size();) {
    const int number = ReadParameter(m_text, at);
    if (number == 0) {
      message += m_text[at++];
    } else if (parameters && number <= count && !parameters[number - 1].IsEmpty()) {
      message += parameters[number - 1].GetText();
    } else if (at < m_text.size() && m_text[at] == ' ') {
      ++at;
    }
  }
  return message;
}

int ZORMsg::CountParameters() const {
  int count = 0;
  for (std::size_t at = 0; at < m_text.size(); ++at) {
    std::size_t end = at;
    const int number = ReadParameter(m_text, end);
    if (number <= MostParameters) count = std::max(count, number);
  }
  return count;
}
