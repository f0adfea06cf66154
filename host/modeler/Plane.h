// Plane regions: how loops and faces are made, and what lies inside them. Only the modeler's own files use
// it.
#pragma once

#include "Modeler.h"

namespace modeler {

// How far a face's points may lie off its plane. Points that were merged with those of a neighbour can lie
// off it a little.
constexpr double Flatness = 20 * Tolerance;

// How a plane is seen from outside: u and v are two of the coordinates x, y and z. Their order keeps
// counterclockwise loops counterclockwise.
struct View {
  double Vector::*u;
  double Vector::*v;
};
// Returns the view against this normal. It leaves out the coordinate in which the normal is longest.
View ViewAgainst(const Vector& normal);

// Stands for the angle of a direction, but is quicker to find: it grows from 0 to 4 in a full turn.
inline double Angle(double u, double v) {
  const double part = v / (std::abs(u) + std::abs(v));  // -1 to 1 and back while the direction turns once
  if (u < 0) return 2 - part;
  return part < 0 ? 4 + part : part;
}
inline double Angle(const View& view, const Vector& direction) {
  return Angle(direction.*view.u, direction.*view.v);
}

// Twice the loop's area times its normal.
Vector AreaVector(const std::vector<Vector>& points);

LoopRef MakeLoop(std::vector<Vector> points, PlaneRef plane);
FaceRef MakeFace(Loops loops);  // the outer loop comes first

inline double Height(const Plane& plane, const Vector& point) {
  return Dot(plane.normal, point) - plane.offset;
}

// Whether the loop runs around the point, which lies in its plane.
bool Surrounds(const Loop& loop, const View& view, const Vector& point);
// Whether the loop runs around the inner one. They may touch in points.
bool Surrounds(const Loop& loop, const View& view, const Loop& inner);
bool Inside(const Face& face, const Vector& point);

double DistanceToSegment(const Vector& point, const Vector& start, const Vector& end);
double DistanceToBorder(const Loop& loop, const Vector& point);
double DistanceToBorder(const Face& face, const Vector& point);

// Whether the point lies in the material that these loops enclose. The point must not lie on the skin.
bool InMaterial(const Tree& loops, const Vector& point);

}  // namespace modeler
