// The skin of a body as a list of sides. A side is the way of one face along one of its edges, with the face
// on the left; the neighbour's side runs back along the same edge. Only the modeler's own files use it.
//
// Where more than two faces of a solid meet at an edge, two of them are neighbours if nothing but material
// lies between them. So lumps that touch there get an edge each. The same holds for vertices.
#pragma once

#include <cstdint>
#include <vector>

#include "Lists.h"
#include "Numbers.h"
#include "Plane.h"

namespace modeler {

struct Side {
  int from = 0, to = 0;  // numbers of points
  int face = 0;
  int edge = 0;                  // the same for all sides between the same two points
  int next = -1, previous = -1;  // the sides after and before it in the loop
  int partner = -1;              // the neighbour's side, set by PairSides; -1 where the skin is open
};

inline Lists<int> SidesByEdge(const std::vector<Side>& sides, int edges) {
  return SortIntoLists(edges, sides.size(), [&](int side) { return sides[side].edge; });
}

// Tells in which direction a face lies from one of its edges, seen along the edge. The edge runs from the
// point with the lower number to the other one. `forward` tells that the face runs along it the same way.
class AroundEdge {
 public:
  struct Direction {
    double x, y;   // points from the edge into the face
    double angle;  // of (x, y); it grows from 0 to 4 in a full turn
  };
  AroundEdge(const Vector& low, const Vector& high);
  Direction operator()(const Vector& normal, bool forward) const;

 private:
  Vector m_along, m_x, m_y;
};

// Sets the partner of each side. `normals` has one for each face.
void PairSides(std::vector<Side>& sides, int edges, const std::vector<Vector>& points,
               const std::vector<Vector>& normals);

struct Skin {
  explicit Skin(const std::vector<FaceRef>& faces);

  std::vector<Vector> points;
  std::vector<Vector> normals;  // of the faces
  std::vector<Side> sides;      // in the order of the faces' points
};

// The vertices, as lists of the sides that leave them, in their order around the vertex.
Lists<int> FindVertices(const Skin& skin);

}  // namespace modeler
