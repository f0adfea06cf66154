// The name of a face, edge or vertex as text that can be printed.
#pragma once

#include "ZORUnicodeString.h"

class ZORNamingPrintable {
 public:
  explicit ZORNamingPrintable(const ZORUnicodeString& text) : m_text(text) {}

  ZORUnicodeString GetPrintable() const { return m_text; }
  int Length() const { return m_text.GetLengthInChar(); }

 private:
  ZORUnicodeString m_text;
};
