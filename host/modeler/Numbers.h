// Numbers for points and for the edges between them: 0, 1, 2... in the order in which they come. Only the
// modeler's own files use it.
#pragma once

#include <cstdint>
#include <vector>

#include "Vector.h"

namespace modeler {

// An edge has the same number in both directions.
class EdgeNumbers {
 public:
  int Of(int from, int to) {
    const int low = std::min(from, to), high = std::max(from, to);
    if (high >= static_cast<int>(m_last.size())) m_last.resize(2 * high + 1, -1);
    for (int edge = m_last[high]; edge >= 0; edge = m_known[edge].earlier)
      if (m_known[edge].low == low) return edge;
    m_known.push_back({low, m_last[high]});
    return m_last[high] = Count() - 1;
  }
  int Count() const { return static_cast<int>(m_known.size()); }

 private:
  struct Known {
    int low;      // point
    int earlier;  // edge with the same high point, else -1
  };
  std::vector<Known> m_known;
  std::vector<int> m_last;  // edge of each high point, else -1
};

// Points closer than the tolerance get the same number and the place of the one that came first. A point that
// was asked once keeps its number, whatever comes nearer later.
class PointNumbers {
 public:
  explicit PointNumbers(double tolerance) : m_tolerance(tolerance) {}
  int Near(const Vector& point);
  int Exact(const Vector& point);       // shares only the number of an equal one
  int Find(const Vector& point) const;  // of an equal point, else -1
  const std::vector<Vector>& Points() const { return m_points; }
  // How far a point was from the one whose number it took, at most.
  double Farthest() const { return m_farthest; }

 private:
  struct Known {
    Vector point;
    int number;
    int next;  // in the same cell, else -1
  };
  int Nearest(const Vector& point, bool& isKnown) const;
  int Append(const Vector& point);
  int Remember(const Vector& point, int number);
  void Grow();
  int FirstAt(std::uint64_t cell) const {
    return m_cells.empty() ? -1 : m_cells[cell & (m_cells.size() - 1)];
  }

  double m_tolerance, m_farthest = 0;
  std::vector<Vector> m_points;
  std::vector<Known> m_known;
  std::vector<int> m_cells;  // the first one known in each; a power of 2
};

}  // namespace modeler
