// Tells for many faces whether a point of a face's plane lies inside the face. Only the modeler's own files
// use it.
//
// A point is inside when a ray from it crosses the border an odd number of times. Faces with many edges have
// them sorted into strips, so that a ray is compared only with the edges in its own strip.
#pragma once

#include <span>
#include <vector>

#include "Lists.h"
#include "Plane.h"

namespace modeler {

// The edges of one face, in strips.
class Strips {
 public:
  Strips(std::span<const Loop* const> loops, const View& view);
  bool Holds(const Vector& point) const;

 private:
  struct Edge {  // runs from (au, av) to (bu, bv), in the coordinates of m_view
    double au, av, bu, bv;
  };
  int StripAt(double v) const;

  View m_view;         // the strips run along u
  double m_start = 0;  // the v at which the first strip begins
  double m_scale = 0;  // strips per unit of v
  int m_count = 1;     // number of strips
  Lists<Edge> m_strips;
};

class Areas {
 public:
  // Adds the next face by its loops, which must stay alive.
  void Add(std::span<const Loop* const> loops, const View& view);
  bool Holds(int face, const Vector& point) const;

 private:
  struct Area {
    View view;
    int strips;  // index in m_strips; -1 for a face with few edges
  };
  Lists<const Loop*> m_loops;
  std::vector<Area> m_areas;
  std::vector<Strips> m_strips;
};

}  // namespace modeler
