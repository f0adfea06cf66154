// A representation is what a view draws: a body in a colour, or several other representations (ZOR3DBagRep).
#pragma once

#include "ZORBody.h"
#include "ZORMbiColor.h"

class ZORRep : public ZORBaseUnknown {
 public:
  ZORRep() = default;
  ZORRep(const ZORBody_var& body, const ZORMbiColor& colour) : m_body(body), m_colour(colour) {}

  const ZORBody_var& GetBody() const { return m_body; }
  const ZORMbiColor& GetColor() const { return m_colour; }

 private:
  ZORBody_var m_body;
  ZORMbiColor m_colour;
};
using ZORListPtrZORRep = ZORListPtr<ZORRep>;
