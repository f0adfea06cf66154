// A point in space.
#pragma once

#include "ZORListVal.h"

struct ZORMathPoint {
  double x = 0, y = 0, z = 0;

  double SquareDistanceTo(const ZORMathPoint& other) const {
    const double dx = x - other.x, dy = y - other.y, dz = z - other.z;
    return dx * dx + dy * dy + dz * dz;
  }
  bool operator==(const ZORMathPoint&) const = default;
};

using ZORListValZORMathPoint = ZORListVal<ZORMathPoint>;
