// Plane: an origin and two unit directions in it. A zero direction becomes (1, 0, 0).
#pragma once

#include "ZORMathPoint.h"
#include "ZORMathVector.h"

class ZORMathPlane {
 public:
  ZORMathPlane() = default;
  ZORMathPlane(const ZORMathPoint& origin, const ZORMathVector& first, const ZORMathVector& second);

  const ZORMathPoint& GetOrigin() const { return m_origin; }
  const ZORMathVector& GetFirstDirection() const { return m_first; }
  const ZORMathVector& GetSecondDirection() const { return m_second; }

 private:
  ZORMathPoint m_origin;
  ZORMathVector m_first{1, 0, 0};
  ZORMathVector m_second{0, 1, 0};
};
