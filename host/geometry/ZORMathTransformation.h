// Moves points: a 3x3 matrix, then a translation. The identity by default.
#pragma once

#include "HResult.h"
#include "Vector.h"
#include "ZORMath3x3Matrix.h"
#include "ZORMathVector.h"

class ZORMathPlane;
struct ZORMathAxis;
struct ZORMathPoint;

class ZORMathTransformation {
 public:
  ZORMathTransformation() = default;
  // Nine values of the matrix, column by column, then the translation.
  explicit ZORMathTransformation(const double coefficients[12]);
  explicit ZORMathTransformation(const modeler::Placement& placement) : m_placement(placement) {}

  HRESULT GetCoefficients(double coefficients[12]) const;
  void GetMatrixAndVector(ZORMath3x3Matrix& matrix, ZORMathVector& translation) const;
  const modeler::Placement& GetPlacement() const { return m_placement; }

  // Makes this the transformation that takes the axis system `from` onto `to`.
  void Set(const ZORMathAxis& from, const ZORMathAxis& to);
  // Fails on a singular matrix, and leaves the argument alone.
  HRESULT ComputeInverse(ZORMathTransformation& inverse) const;
  ZORBoolean IsIdentity() const;

  // The transformation that applies `inner` first, then this one.
  ZORMathTransformation operator*(const ZORMathTransformation& inner) const;
  ZORMathPoint operator*(const ZORMathPoint& point) const;
  ZORMathAxis operator*(const ZORMathAxis& axis) const;
  ZORMathPlane operator*(const ZORMathPlane& plane) const;

 private:
  modeler::Placement m_placement;
};
