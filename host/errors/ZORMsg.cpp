#include "ZORMsg.h"

#include <algorithm>
#include <cctype>

namespace {

// The highest number that a parameter may have; a higher one is a slip of the message's author.
constexpr int MostParameters = 99;

bool IsDigit(char c) { return std::isdigit(static_cast<unsigned char>(c)) != 0; }

// Reads the number of the parameter that starts at this place ("/p12"), and steps over it; 0 when none starts
// there.
int ReadParameter(const std::string& text, std::size_t& position) {
  if (text.compare(position, 2, "/p") != 0 || position + 2 >= text.size() || !IsDigit(text[position + 2]))
    return 0;
  int number = 0;
  for (position += 2; position < text.size() && IsDigit(text[position]); ++position)
    number = std::min(number * 10 + (text[position] - '0'), MostParameters + 1);
  return number;
}

}  // namespace

// Replaces all parameters in one pass: the text of a parameter may be anything, even "/p1". For an empty one
// the blank behind it is left out, too.
ZORUnicodeString ZORMsg::BuildMessage(const ZORUnicodeString* parameters, int count) const {
  count = std::min(count, MostParameters);
  std::string message;
  for (std::size_t position = 0; position < m_text.size();) {
    const int number = ReadParameter(m_text, position);
    if (number == 0) {
      message += m_text[position++];
    } else if (parameters && number <= count && !parameters[number - 1].IsEmpty()) {
      message += parameters[number - 1].GetText();
    } else if (position < m_text.size() && m_text[position] == ' ') {
      ++position;
    }
  }
  return message;
}

int ZORMsg::CountParameters() const {
  int count = 0;
  for (std::size_t position = 0; position < m_text.size(); ++position) {
    std::size_t end = position;
    const int number = ReadParameter(m_text, end);
    if (number <= MostParameters) count = std::max(count, number);
  }
  return count;
}
