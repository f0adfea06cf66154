// Axis system: an origin and three unit directions.
#pragma once

#include "ZORMathPoint.h"
#include "ZORMathVector.h"

struct ZORMathAxis {
  ZORMathPoint origin;
  ZORMathVector first{1, 0, 0};
  ZORMathVector second{0, 1, 0};
  ZORMathVector third{0, 0, 1};
};

// The axis system of the model.
inline const ZORMathAxis ZORMathOIJK{};
