// Nine numbers, column by column; the columns are the axes.
#pragma once

struct ZORMath3x3Matrix {
  double m[9] = {1, 0, 0, 0, 1, 0, 0, 0, 1};
};
