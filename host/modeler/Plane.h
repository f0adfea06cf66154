// Plane regions: how loops and faces are made, and what lies inside them. Only the modeler's own files use
// it.
#pragma once

#include "Modeler.h"

namespace modeler {

// For tables of points that are equal to the last bit.
struct PointHash {
  std::size_t operator()(const Vector& point) const;
};

// A plane seen from outside: the two coordinates that tell its points apart, in the order that keeps
// counterclockwise loops counterclockwise.
struct View {
  double Vector::*u;
  double Vector::*v;
};
View ViewAgainst(const Vector& normal);

// Grows with the direction's angle as seen in the view, from 0 to 4. Equal directions give equal values.
double Angle(const View& view, const Vector& direction);

// Twice the loop's area times its normal.
Vector AreaVector(const std::vector<Vector>& points);

LoopRef MakeLoop(std::vector<Vector> points, const Vector& normal);
FaceRef MakeFace(const Vector& normal, double offset, std::vector<LoopRef> loops, OriginRef origin);
FaceRef WithOrigin(const Face& face, OriginRef origin);

inline double Height(const Face& face, const Vector& point) { return Dot(face.normal, point) - face.offset; }

// Whether the loop runs around the point, which lies in its plane.
bool Surrounds(const Loop& loop, const View& view, const Vector& point);
// Whether one loop runs around the other. They may touch in points.
bool Surrounds(const Loop& loop, const View& view, const Loop& inner);
bool Inside(const std::vector<const Loop*>& loops, const View& view, const Vector& point);
bool Inside(const Face& face, const Vector& point);

double DistanceToSegment(const Vector& point, const Vector& start, const Vector& end);
double DistanceToBorder(const Face& face, const Vector& point);

// Whether the point, which does not lie on the skin, lies in the material behind these faces.
bool InMaterial(const FaceRef* begin, const FaceRef* end, const Vector& point);

}  // namespace modeler
