// Colour by value: of four components, or an entry of the host's palette. Two are equal when their texts are.
#pragma once

#include "ZORUnicodeString.h"

class ZORMbiColor {
 public:
  ZORMbiColor() : ZORMbiColor(255, 255, 255, 255) {}
  ZORMbiColor(int red, int green, int blue, int alpha);
  explicit ZORMbiColor(int paletteEntry);
  // From the text that GetText gave; a text that is no colour gives the default one.
  explicit ZORMbiColor(const ZORUnicodeString& text);

  // Stored in documents: "red green blue alpha", or the palette entry alone.
  const ZORUnicodeString& GetText() const { return m_text; }
  bool operator==(const ZORMbiColor& other) const = default;

 private:
  ZORUnicodeString m_text;
};
