// Computes with placements. Each is a matrix, kept column by column, and a translation.
#include "Modeler.h"

namespace modeler {

Vector Turn(const Placement& p, const Vector& v) {
  const double* m = p.m;
  return {m[0] * v.x + m[3] * v.y + m[6] * v.z, m[1] * v.x + m[4] * v.y + m[7] * v.z,
          m[2] * v.x + m[5] * v.y + m[8] * v.z};
}

Vector Apply(const Placement& placement, const Vector& point) { return Turn(placement, point) + placement.t; }

namespace {

Vector Column(const Placement& p, int i) { return {p.m[3 * i], p.m[3 * i + 1], p.m[3 * i + 2]}; }

Placement FromColumns(const Vector& a, const Vector& b, const Vector& c, const Vector& t) {
  return {{a.x, a.y, a.z, b.x, b.y, b.z, c.x, c.y, c.z}, t};
}

}  // namespace

Placement Compose(const Placement& outer, const Placement& inner) {
  return FromColumns(Turn(outer, Column(inner, 0)), Turn(outer, Column(inner, 1)),
                     Turn(outer, Column(inner, 2)), Apply(outer, inner.t));
}

double Determinant(const Placement& p) { return Dot(Column(p, 0), Cross(Column(p, 1), Column(p, 2))); }

Placement Inverse(const Placement& p) {
  const double determinant = Determinant(p);
  // Written so that NaN throws, too.
  if (!(std::abs(determinant) > 1e-12)) throw Fault("The placement has no inverse.");
  // The rows of the inverse matrix.
  const Vector x = Cross(Column(p, 1), Column(p, 2)) / determinant;
  const Vector y = Cross(Column(p, 2), Column(p, 0)) / determinant;
  const Vector z = Cross(Column(p, 0), Column(p, 1)) / determinant;
  Placement inverse = FromColumns({x.x, y.x, z.x}, {x.y, y.y, z.y}, {x.z, y.z, z.z}, {});
  inverse.t = -Turn(inverse, p.t);
  return inverse;
}

bool IsIdentity(const Placement& placement) {
  constexpr double farthest = 1e4;  // points up to this far from the origin hardly move
  const Placement identity;
  for (int i = 0; i < 9; ++i)  // written so that NaN counts as different
    if (!(std::abs(placement.m[i] - identity.m[i]) < Tolerance / farthest)) return false;
  return Length(placement.t) < Tolerance;
}

Placement Rotation(const Vector& axis, double angle, const Vector& centre) {
  const Vector a = Unit(axis);
  const auto turned = [&](const Vector& v) {
    return v * std::cos(angle) + Cross(a, v) * std::sin(angle) + a * (Dot(a, v) * (1 - std::cos(angle)));
  };
  Placement rotation = FromColumns(turned({1, 0, 0}), turned({0, 1, 0}), turned({0, 0, 1}), {});
  rotation.t = centre - Turn(rotation, centre);
  return rotation;
}

}  // namespace modeler
