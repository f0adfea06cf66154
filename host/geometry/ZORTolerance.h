// Tolerances of a model.
#pragma once

class ZORTolerance {
 public:
  // The tolerance for plain numbers.
  double GetEpsilon() const;
  // Two points closer than this are one.
  double GetLengthTolerance() const;
  double GetSquareLengthTolerance() const;
};

const ZORTolerance& ZORGetDefaultTolerance();
