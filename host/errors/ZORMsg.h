// One message of a catalog.
#pragma once

#include <string>

#include "ZORUnicodeString.h"

class ZORMsg {
 public:
  explicit ZORMsg(std::string text = {}) : m_text(std::move(text)) {}

  // The text with /p1, /p2 ... replaced; a parameter that isn't given leaves nothing.
  ZORUnicodeString BuildMessage(const ZORUnicodeString* parameters = nullptr, int count = 0) const;
  // The highest number of a parameter in the text.
  int CountParameters() const;

 private:
  std::string m_text;
};
