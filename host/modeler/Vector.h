// Vectors (points too), boxes along the axes, and placements.
#pragma once

#include <algorithm>
#include <cmath>
#include <compare>
#include <limits>

namespace modeler {

struct Vector {
  double x = 0, y = 0, z = 0;

  friend Vector operator+(const Vector& a, const Vector& b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
  friend Vector operator-(const Vector& a, const Vector& b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
  friend Vector operator-(const Vector& a) { return {-a.x, -a.y, -a.z}; }
  friend Vector operator*(const Vector& a, double factor) {
    return {a.x * factor, a.y * factor, a.z * factor};
  }
  friend Vector operator*(double factor, const Vector& a) { return a * factor; }
  friend Vector operator/(const Vector& a, double divisor) { return a * (1 / divisor); }
  Vector& operator+=(const Vector& other) { return *this = *this + other; }
  friend auto operator<=>(const Vector&, const Vector&) = default;  // by x, then y, then z
};

inline double Dot(const Vector& a, const Vector& b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline Vector Cross(const Vector& a, const Vector& b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline double SquareLength(const Vector& a) { return Dot(a, a); }
inline double Length(const Vector& a) { return std::sqrt(SquareLength(a)); }
inline double Distance(const Vector& a, const Vector& b) { return Length(a - b); }
inline Vector Unit(const Vector& a) { return a / Length(a); }

// A box along the axes, which is empty by default.
struct Box {
  Vector low{std::numeric_limits<double>::infinity(), std::numeric_limits<double>::infinity(),
             std::numeric_limits<double>::infinity()};
  Vector high = -low;

  void Add(const Vector& p) {
    low = {std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)};
  }
  void Add(const Box& other) {
    low = {std::min(low.x, other.low.x), std::min(low.y, other.low.y), std::min(low.z, other.low.z)};
    high = {std::max(high.x, other.high.x), std::max(high.y, other.high.y), std::max(high.z, other.high.z)};
  }
  bool operator==(const Box& other) const = default;
};

inline Box BoxOf(const Vector& a, const Vector& b) {
  Box box{a, a};
  box.Add(b);
  return box;
}
inline bool Touch(const Box& a, const Box& b) {
  return a.low.x <= b.high.x && b.low.x <= a.high.x && a.low.y <= b.high.y && b.low.y <= a.high.y &&
         a.low.z <= b.high.z && b.low.z <= a.high.z;
}
inline bool Holds(const Box& box, const Vector& p) {
  return box.low.x <= p.x && p.x <= box.high.x && box.low.y <= p.y && p.y <= box.high.y && box.low.z <= p.z &&
         p.z <= box.high.z;
}
// The space that both boxes share. When they are apart, `low` exceeds `high` in at least one coordinate.
inline Box Common(const Box& a, const Box& b) {
  Box common;
  common.low = {std::max(a.low.x, b.low.x), std::max(a.low.y, b.low.y), std::max(a.low.z, b.low.z)};
  common.high = {std::min(a.high.x, b.high.x), std::min(a.high.y, b.high.y), std::min(a.high.z, b.high.z)};
  return common;
}
inline Box Grown(Box box, double by) {
  box.low = box.low - Vector{by, by, by};
  box.high = box.high + Vector{by, by, by};
  return box;
}

// A point p goes to m * p + t. The matrix is kept column by column: each column is the direction that one of
// the axes x, y and z gets.
struct Placement {
  double m[9] = {1, 0, 0, 0, 1, 0, 0, 0, 1};
  Vector t;
};

Vector Apply(const Placement& placement, const Vector& point);
Vector Turn(const Placement& placement, const Vector& direction);   // without the translation
Placement Compose(const Placement& outer, const Placement& inner);  // applies the inner one first
Placement Inverse(const Placement& placement);                      // throws Fault when there is none
double Determinant(const Placement& placement);                     // negative: it mirrors
bool IsIdentity(const Placement& placement);                        // within the tolerance
// Turns counterclockwise, seen from where the axis points to. The angle is in radians.
Placement Rotation(const Vector& axis, double angle, const Vector& centre = {});

}  // namespace modeler
