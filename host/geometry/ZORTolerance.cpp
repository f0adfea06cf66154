#include "ZORTolerance.h"

#include "Modeler.h"

double ZORTolerance::GetEpsilon() const { return 1e-12; }
double ZORTolerance::GetLengthTolerance() const { return modeler::Tolerance; }
double ZORTolerance::GetSquareLengthTolerance() const { return modeler::Tolerance * modeler::Tolerance; }

const ZORTolerance& ZORGetDefaultTolerance() {
  static const ZORTolerance tolerance;
  return tolerance;
}
