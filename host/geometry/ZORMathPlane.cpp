#include "ZORMathPlane.h"

#include <cmath>

namespace {

ZORMathVector Unit(const ZORMathVector& vector) {
  const double length = std::hypot(vector.x, vector.y, vector.z);
  if (length == 0) return {1, 0, 0};
  return {vector.x / length, vector.y / length, vector.z / length};
}

}  // namespace

ZORMathPlane::ZORMathPlane(const ZORMathPoint& origin, const ZORMathVector& first,
                           const ZORMathVector& second)
    : m_origin(origin), m_first(Unit(first)), m_second(Unit(second)) {}
