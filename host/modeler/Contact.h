// Where two bodies meet: the first step of a boolean operation.
//
// Everything happens in the region that the boxes of both bodies share. Faces and loops outside it are never
// looked at again. Inside it:
// 1. all corners become numbered points, and so do all places where an edge meets a face or an edge of the
// other
//    body; what lies closer than the tolerance is one point;
// 2. each point is asked which edges and faces it lies on. Edges are split there, once for both of their
// faces;
// 3. where two faces share two neighbouring points and what lies between them, both are cut from one to the
// other. So whatever a face is cut by ends in points that all the faces around agree on.
#pragma once

#include <unordered_map>
#include <vector>

#include "Plane.h"

namespace modeler {

// Thrown when shapes almost touch, so that a step can't tell what is what. Another tolerance can.
struct Unclear {};

struct Segment {
  int from, to;  // points
};

// Numbers points; equal ones, within the tolerance, get the same number and keep the first one's place.
class PointNumbers {
 public:
  explicit PointNumbers(double tolerance) : m_tolerance(tolerance) {}
  int Near(const Vector& point);
  int Exact(const Vector& point);
  const std::vector<Vector>& Points() const { return m_points; }

 private:
  int Find(const Vector& point, double tolerance) const;
  int Append(const Vector& point);

  double m_tolerance;
  std::vector<Vector> m_points;
  std::unordered_multimap<std::uint64_t, int> m_cells;
};

// A face that reaches the region.
struct NearFace {
  int body;   // 0 the first, 1 the second
  int index;  // in the body's faces
  FaceRef face;
  View view;
  std::vector<const Loop*> around;  // loops that tell what lies inside the face, there
  std::vector<LoopRef> far;         // loops without an edge there: they stay as they are
  std::vector<Segment> border;      // the other loops, split; the face is on the left
  std::vector<Segment> cuts;        // where the other body's skin meets the face inside
};

struct Contact {
  Box region;
  std::vector<Vector> points;
  std::vector<NearFace> faces;  // the first body's, then the second's
};

Contact FindContact(const Body& first, const Body& second, double tolerance);

// Whether both planes are the same in the box, either way round.
bool SamePlane(const Face& a, const Face& b, const Box& where, double tolerance);
// The same where the faces can meet.
bool Coplanar(const Face& a, const Face& b, double tolerance);

}  // namespace modeler
