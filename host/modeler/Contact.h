// Where two bodies meet: the first step of a boolean operation.
//
// Everything happens in the region where the boxes of both bodies meet. Faces and loops outside it are never
// looked at. Inside it:
// 1. all corners become numbered points, and so do all places where an edge meets another edge or a face of
//    the other body; what lies closer than the tolerance is one point;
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

struct Segment {
  int from, to;   // points
  int edge;       // the same number for all segments between two points
  int loop = -1;  // of the face, when it is a part of its border
};

// A face that reaches the region.
struct NearFace {
  int body;      // 0 the first, 1 the second
  FaceRef face;  // without the holes that don't reach it
  View view;
};

struct Contact {
  Box region;            // what lies outside it lies outside the other body, too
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
