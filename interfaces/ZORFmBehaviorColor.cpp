#include "ZORFmBehaviorColor.h"

#include <sstream>

// The text is "mode;colour;operand". The operand comes last because its name may contain semicolons.
ZORFmBehaviorColor::ZORFmBehaviorColor(const ZORUnicodeString& text) {
  std::istringstream fields(text.GetText());
  std::string mode;
  std::string colour;
  std::string operand;
  std::getline(std::getline(fields, mode, ';'), colour, ';');
  std::getline(fields, operand, '\0');
  ZORUnicodeString(mode).ConvertToNum(&m_visuMode);
  m_colour = ZORMbiColor(ZORUnicodeString(colour));
  m_operand = operand;
}

ZORUnicodeString ZORFmBehaviorColor::ToString() const {
  return std::to_string(m_visuMode) + ';' + m_colour.GetText().GetText() + ';' + m_operand.GetText();
}
