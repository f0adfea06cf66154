// How one operand of a combining shape is shown: its colour and its mode of display. A
// ZORListPtrZORFmBehaviorColor doesn't free its objects.
#pragma once

#include "ZORListPtr.h"
#include "ZORMbiColor.h"

class ZORFmBehaviorColor {
 public:
  // Reads a text that ToString has made.
  explicit ZORFmBehaviorColor(const ZORUnicodeString& text);
  ZORFmBehaviorColor(const ZORUnicodeString& operand, const ZORMbiColor& colour)
      : m_operand(operand), m_colour(colour) {}

  // Makes the text that is stored with the combining shape.
  ZORUnicodeString ToString() const;

  const ZORUnicodeString& GetName() const { return m_operand; }
  const ZORMbiColor& GetColor() const { return m_colour; }
  int GetVisuMode() const { return m_visuMode; }
  void SetVisuMode(int mode) { m_visuMode = mode; }

 private:
  ZORUnicodeString m_operand;
  ZORMbiColor m_colour;
  int m_visuMode = 1;
};
using ZORListPtrZORFmBehaviorColor = ZORListPtr<ZORFmBehaviorColor>;
