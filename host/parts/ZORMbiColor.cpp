#include "ZORMbiColor.h"

#include <sstream>

namespace {

// Whether the text is an entry of the palette, or red, green, blue and alpha.
bool IsColor(const std::string& text) {
  std::istringstream numbers(text);
  int count = 0;
  for (int number; numbers >> number; ++count) {
    if (number < 0) return false;
  }
  return numbers.eof() && (count == 1 || count == 4);
}

}  // namespace

ZORMbiColor::ZORMbiColor(int red, int green, int blue, int alpha)
    : m_text(std::to_string(red) + ' ' + std::to_string(green) + ' ' + std::to_string(blue) + ' ' +
             std::to_string(alpha)) {}

ZORMbiColor::ZORMbiColor(int paletteEntry) : m_text(std::to_string(paletteEntry)) {}

ZORMbiColor::ZORMbiColor(const ZORUnicodeString& text) : ZORMbiColor() {
  if (IsColor(text.GetText())) m_text = text;
}
