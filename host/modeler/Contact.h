// Where two bodies meet: the first step of a boolean operation.
//
// Everything happens in the region where a lump of one body can meet a lump of the other. Faces and loops
// outside it are never looked at again. Inside it:
// 1. all corners become numbered points, and so do all places where an edge meets a face or an edge of the
//    other body; what lies closer than the tolerance is one point;
// 2. each point is asked which edges and faces it lies on; edges are split there, once for both of their
//    faces;
// 3. where two faces share two neighbouring points and what lies between them, both are cut from one to the
//    other. So whatever a face is cut by ends in points that all the faces around agree on.
#pragma once

#include <vector>

#include "BoxIndex.h"
#include "Lists.h"
#include "Plane.h"

namespace modeler {

// What is left between equal places after some turns and moves; and up to where something almost lies on
// something.
constexpr double Exactly = 1e-3 * Tolerance, Almost = 10 * Tolerance;

// Thrown when shapes almost touch, so that a step can't tell what is what. Another tolerance can.
struct Unclear {};

// The region of contact. What lies outside it lies outside the other body, too.
class Region {
 public:
  Region(const Body& first, const Body& second, double margin);
  bool Holds(const Vector& point) const { return Holds(Box{point, point}); }
  // Whether a part of one body comes near the other.
  bool Reaches(int body, const Box& part) const {
    return Touch(part, m_around) && m_lumps[1 - body].Any(part, [](int) { return true; });
  }
  bool Holds(const Box& part) const { return Reaches(0, part) && Reaches(1, part); }
  const Box& Around() const { return m_around; }

 private:
  Box m_around;
  BoxIndex m_lumps[2];  // of each body, those that come near the other
};

struct Segment {
  int from, to;   // points
  int edge;       // the same number for all segments between two points
  int loop = -1;  // of the face, when it is a part of its border
};

// A face that reaches the region.
struct NearFace {
  int body;   // 0 the first, 1 the second
  int index;  // in the body's faces
  FaceRef face;
  View view;
};

struct Contact {
  Region region;
  bool isRough = false;  // something lies almost, but not exactly, on something else
  std::vector<Vector> points;
  std::vector<char> isInRegion;  // each point
  int edges = 0;
  std::vector<NearFace> faces;  // the first body's, then the second's
  // Of each near face:
  Lists<int> far;         // loops without an edge in the region: they stay as they are
  Lists<Segment> border;  // the other loops, split; the face is on the left
  Lists<Segment> cuts;    // where the other body's skin meets the face inside
};

Contact FindContact(const Body& first, const Body& second, double tolerance);

// Whether both planes are the same in the box, either way round.
bool SamePlane(const Face& a, const Face& b, const Box& where, double tolerance);
// The same where the faces can meet.
bool Coplanar(const Face& a, const Face& b, double tolerance);

}  // namespace modeler
