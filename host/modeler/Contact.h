// Where two bodies meet: the first step of a boolean operation.
//
// Everything happens in the contact box, where the boxes of both bodies meet. Faces whose own boxes lie far
// from it aren't looked at, and loops without an edge in it are never cut. Inside it:
// 1. all corners become numbered points, and so do all places where an edge meets another edge or a face of
//    the other body; what lies closer than the tolerance is one point;
// 2. the points on each edge and on each face are found; an edge is split at its points, once for both of
//    its faces;
// 3. where a line between two neighbouring points lies on faces of both bodies, these faces are cut along it,
//    except those whose border runs there. So a cut always ends in points that all faces around it share.
#pragma once

#include <vector>

#include "BoxIndex.h"
#include "Lists.h"
#include "Plane.h"

namespace modeler {

// Two places that differ by less than Exactly count as equal: turns and moves leave such errors. What lies
// farther from something than Exactly, but nearer than Almost, almost touches it.
constexpr double Exactly = 1e-3 * Tolerance, Almost = 10 * Tolerance;

// Thrown when a step fails, as shapes almost touch. Combine then tries again: it closes the gaps between
// planes, and takes other tolerances.
struct Unclear {};

// A piece of a face's border, or of a cut through the face.
struct Segment {
  int from, to;   // numbers of points
  int edge;       // the same number for all segments between the same two points
  int loop = -1;  // the loop of the face that this is a part of; -1 for a cut
};

// A face that may reach into the contact box.
struct NearFace {
  int body;      // 0 the first, 1 the second
  FaceRef face;  // without holes that lie outside the contact box
  View view;
};

struct Contact {
  Box contactBox;        // what a body has outside this box lies outside the other body
  bool isRough = false;  // something may lie almost, but not exactly, on something else
  std::vector<Vector> points;
  std::vector<char> isInContactBox;  // for each point
  int edges = 0;                     // how many numbers there are for Segment::edge
  std::vector<NearFace> faces;       // the first body's, then the second's
  // For each near face:
  Lists<int> farLoops;    // loops without an edge in the contact box: they are never cut
  Lists<Segment> border;  // the other loops, split into segments; the face is on the left
  Lists<Segment> cuts;    // where the other body's skin meets the inside of the face
};

Contact FindContact(const Body& first, const Body& second, double tolerance);

// Whether the planes of both faces are the same inside the box. They may look in opposite directions.
bool SamePlane(const Face& a, const Face& b, const Box& box, double tolerance);
// Whether both faces lie in one plane where they can meet. They may look in opposite directions.
bool Coplanar(const Face& a, const Face& b, double tolerance);

}  // namespace modeler
