// A direction: of length 1.
#pragma once

struct ZORMathDirection {
  double x = 1, y = 0, z = 0;

  bool operator==(const ZORMathDirection&) const = default;
};
