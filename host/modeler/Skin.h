// The skin of a body as sides: each face runs along each of its edges once, and the side of the neighbour
// runs back. Only the modeler's own files use it.
//
// Where more than two faces meet at an edge, lumps touch there. Then a face's neighbour is the one that it
// meets around the material, so each lump gets an edge of its own. The same holds for vertices.
#pragma once

#include <cstdint>
#include <functional>
#include <unordered_map>
#include <vector>

#include "Plane.h"

namespace modeler {

struct Side {
  int from = 0, to = 0;  // points
  int face = 0;
  int next = -1, previous = -1;  // along the loop
  int partner = -1;              // the neighbour's side; none: the skin is open here
};

// The same for both directions.
inline std::uint64_t EdgeKey(int a, int b) {
  return std::uint64_t(std::uint32_t(std::min(a, b))) << 32 | std::uint32_t(std::max(a, b));
}

// Side numbers in runs of one edge each, in a stable order.
class SidesByEdge {
 public:
  explicit SidesByEdge(const std::vector<Side>& sides);
  template <class Visit>  // visit(const int* begin, const int* end)
  void ForEach(Visit visit) const {
    for (std::size_t begin = 0, end; begin < m_keys.size(); begin = end) {
      for (end = begin + 1; end < m_keys.size() && m_keys[end] == m_keys[begin];) ++end;
      visit(m_order.data() + begin, m_order.data() + end);
    }
  }

 private:
  std::vector<std::uint64_t> m_keys;
  std::vector<int> m_order;
};

// Where a side's face lies around the edge, as an angle; the edge points from its lower to its higher point.
class AroundEdge {
 public:
  AroundEdge(const Vector& low, const Vector& high);
  double operator()(const Vector& normal, bool forward) const;

 private:
  Vector m_along, m_x, m_y;
};

// Finds all partners. `normals` has one for each face.
void PairSides(std::vector<Side>& sides, const std::vector<Vector>& points,
               const std::vector<Vector>& normals);

struct Skin {
  std::vector<Vector> points;
  std::vector<Vector> normals;  // of the faces
  std::vector<Side> sides;

  // All faces, or only those loops that pass the filter.
  template <class Filter>
  Skin(const std::vector<FaceRef>& faces, Filter takes);
  explicit Skin(const std::vector<FaceRef>& faces);

 private:
  void Append(const Loop& loop, int face);
  std::unordered_map<Vector, int, PointHash> m_numbers;
};

template <class Filter>
Skin::Skin(const std::vector<FaceRef>& faces, Filter takes) {
  for (std::size_t i = 0; i < faces.size(); ++i) {
    normals.push_back(faces[i]->normal);
    for (const LoopRef& loop : faces[i]->loops)
      if (takes(*loop)) Append(*loop, static_cast<int>(i));
  }
  PairSides(sides, points, normals);
}

// The vertices, as lists of the sides that leave them, in their order around the vertex. Only points that
// pass the filter are looked at; all sides must have their loops and partners.
using Corners = std::vector<int>;
std::vector<Corners> FindVertices(const std::vector<Side>& sides, const std::vector<Vector>& points,
                                  const std::vector<Vector>& normals,
                                  const std::function<bool(int)>& takes = {});

}  // namespace modeler
