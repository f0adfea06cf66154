// Numbers for points and for the edges between them: 0, 1, 2... in the order in which they come. Only the
// modeler's own files use it.
#pragma once

#include <cstdint>
#include <vector>

#include "Vector.h"

namespace modeler {

// Numbers edges by their two points, in either order. A new edge gets the next number.
class EdgeNumbers {
 public:
  int Of(int from, int to) {
    const int low = std::min(from, to), high = std::max(from, to);
    if (high >= static_cast<int>(m_last.size())) m_last.resize(2 * high + 1, -1);
    for (int edge = m_last[high]; edge >= 0; edge = m_edges[edge].earlier)
      if (m_edges[edge].low == low) return edge;
    m_edges.push_back({low, m_last[high]});
    return m_last[high] = Count() - 1;
  }
  int Count() const { return static_cast<int>(m_edges.size()); }

 private:
  struct Edge {
    int low;      // the point with the lower number
    int earlier;  // the edge before it with the same higher point, or -1
  };
  std::vector<Edge> m_edges;
  std::vector<int> m_last;  // for each point, the last edge that has it as higher point, or -1
};

// Numbers points. With NumberNear, points close to each other may share a number. Points() then has only the
// first of them. A point keeps the number that it shares, even when a point still nearer to it gets a new
// number later.
//
// To find points quickly, space is divided into cells. A hash table tells which points lie in a cell.
class PointNumbers {
 public:
  explicit PointNumbers(double tolerance) : m_tolerance(tolerance) {}
  // Returns the number of an equal point, else that of the nearest one in Points() within the tolerance. If
  // there is none, the point gets a new number.
  int NumberNear(const Vector& point);
  // Returns the number of an equal point. If there is none, the point gets a new number.
  int NumberExact(const Vector& point);
  // Returns the number of an equal point, or -1.
  int Find(const Vector& point) const;
  const std::vector<Vector>& Points() const { return m_points; }
  // The largest distance between a point and the one whose number it got.
  double Farthest() const { return m_farthest; }

 private:
  // A point that has got a number, which may be that of another point nearby.
  struct SeenPoint {
    Vector point;
    int number;
    int next;  // the next one at the same place of m_cells, or -1
  };
  int Nearest(const Vector& point, bool& isKnown) const;
  int Append(const Vector& point);
  int Remember(const Vector& point, int number);
  void Grow();
  int FirstAt(std::uint64_t cell) const {
    return m_cells.empty() ? -1 : m_cells[cell & (m_cells.size() - 1)];
  }

  double m_tolerance, m_farthest = 0;
  std::vector<Vector> m_points;  // by number
  std::vector<SeenPoint> m_seenPoints;
  // The hash table: at each place the index of a point in m_seenPoints, or -1. Its size is a power of 2.
  std::vector<int> m_cells;
};

}  // namespace modeler
