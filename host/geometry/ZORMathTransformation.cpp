#include "ZORMathTransformation.h"

#include <algorithm>

#include "Modeler.h"
#include "ZORMathAxis.h"
#include "ZORMathPlane.h"

namespace {

modeler::Placement PlacementOf(const ZORMathAxis& axis) {
  return {{axis.first.x, axis.first.y, axis.first.z, axis.second.x, axis.second.y, axis.second.z,
           axis.third.x, axis.third.y, axis.third.z},
          {axis.origin.x, axis.origin.y, axis.origin.z}};
}

}  // namespace

ZORMathTransformation::ZORMathTransformation(const double coefficients[12]) {
  std::copy_n(coefficients, 9, m_placement.m);
  m_placement.t = {coefficients[9], coefficients[10], coefficients[11]};
}

HRESULT ZORMathTransformation::GetCoefficients(double coefficients[12]) const {
  if (!coefficients) return E_INVALIDARG;
  std::copy_n(m_placement.m, 9, coefficients);
  coefficients[9] = m_placement.t.x;
  coefficients[10] = m_placement.t.y;
  coefficients[11] = m_placement.t.z;
  return S_OK;
}

void ZORMathTransformation::GetMatrixAndVector(ZORMath3x3Matrix& matrix, ZORMathVector& translation) const {
  std::copy_n(m_placement.m, 9, matrix.m);
  translation = {m_placement.t.x, m_placement.t.y, m_placement.t.z};
}

void ZORMathTransformation::Set(const ZORMathAxis& from, const ZORMathAxis& to) {
  m_placement = modeler::Compose(PlacementOf(to), modeler::Inverse(PlacementOf(from)));
}

HRESULT ZORMathTransformation::ComputeInverse(ZORMathTransformation& inverse) const {
  try {
    inverse = ZORMathTransformation(modeler::Inverse(m_placement));
    return S_OK;
  } catch (const modeler::Fault&) {
    return E_FAIL;
  }
}

ZORBoolean ZORMathTransformation::IsIdentity() const { return modeler::IsIdentity(m_placement); }

ZORMathTransformation ZORMathTransformation::operator*(const ZORMathTransformation& inner) const {
  return ZORMathTransformation(modeler::Compose(m_placement, inner.m_placement));
}

ZORMathPoint ZORMathTransformation::operator*(const ZORMathPoint& point) const {
  const modeler::Vector moved = modeler::Apply(m_placement, {point.x, point.y, point.z});
  return {moved.x, moved.y, moved.z};
}

ZORMathAxis ZORMathTransformation::operator*(const ZORMathAxis& axis) const {
  const auto turn = [this](const ZORMathVector& direction) {
    const modeler::Vector turned = modeler::Turn(m_placement, {direction.x, direction.y, direction.z});
    return ZORMathVector{turned.x, turned.y, turned.z};
  };
  return {*this * axis.origin, turn(axis.first), turn(axis.second), turn(axis.third)};
}

ZORMathPlane ZORMathTransformation::operator*(const ZORMathPlane& plane) const {
  const ZORMathAxis moved =
      *this * ZORMathAxis{plane.GetOrigin(), plane.GetFirstDirection(), plane.GetSecondDirection(), {}};
  return {moved.origin, moved.first, moved.second};
}
