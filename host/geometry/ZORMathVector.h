// Directions and translations; ZORMathVectorf in floats, for display.
#pragma once

struct ZORMathVector {
  double x = 0, y = 0, z = 0;
};

struct ZORMathVectorf {
  float x = 0, y = 0, z = 0;
};
