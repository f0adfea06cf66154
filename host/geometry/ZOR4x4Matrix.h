// Display matrix, in floats, column by column. The identity by default.
#pragma once

#include "ZORMathVector.h"

class ZOR4x4Matrix {
 public:
  ZOR4x4Matrix() = default;
  ZOR4x4Matrix(const ZORMathVectorf& x, const ZORMathVectorf& y, const ZORMathVectorf& z,
               const ZORMathVectorf& translation)
      : m_values{x.x, x.y, x.z, 0, y.x,           y.y,           y.z,           0,
                 z.x, z.y, z.z, 0, translation.x, translation.y, translation.z, 1} {}

  const float* GetValues() const { return m_values; }

 private:
  float m_values[16] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};
};
