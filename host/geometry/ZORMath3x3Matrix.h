// A 3x3 matrix, column by column. The identity by default.
#pragma once

struct ZORMath3x3Matrix {
  double m[9] = {1, 0, 0, 0, 1, 0, 0, 0, 1};
};
