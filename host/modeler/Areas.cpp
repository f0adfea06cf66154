// Divides the plane of a face with many edges into strips. Each strip lists the edges that a ray along it may
// cross.
#include "Areas.h"

#include <algorithm>
#include <cmath>

namespace modeler {

namespace {

template <class Visit>
void ForEachEdge(std::span<const Loop* const> loops, Visit visit) {
  for (const Loop* loop : loops) {
    const Vector* a = &loop->points.back();
    for (const Vector& b : loop->points) {
      visit(*a, b);
      a = &b;
    }
  }
}

}  // namespace

Strips::Strips(std::span<const Loop* const> loops, const View& view) : m_view(view) {
  Box box;
  int edges = 0;
  double alongU = 0, alongV = 0;  // how far all edges together run in each direction
  for (const Loop* loop : loops) box.Add(loop->box);
  ForEachEdge(loops, [&](const Vector& a, const Vector& b) {
    ++edges;
    alongU += std::abs(b.*view.u - a.*view.u);
    alongV += std::abs(b.*view.v - a.*view.v);
  });
  const Vector size = box.high - box.low;
  // Strips can run along either coordinate of the view. This takes the one with which the edges cross fewer
  // strips.
  if (alongV * size.*view.u > alongU * size.*view.v) std::swap(m_view.u, m_view.v);
  m_start = box.low.*m_view.v;
  m_count = std::max(1, edges / 4);
  m_scale = m_count / std::max(box.high.*m_view.v - m_start, Tolerance);

  std::vector<Edge> allEdges;
  Lists<int> stripsOf;
  ForEachEdge(loops, [&](const Vector& a, const Vector& b) {
    const double av = a.*m_view.v, bv = b.*m_view.v;
    allEdges.push_back({a.*m_view.u, av, b.*m_view.u, bv});
    // An edge that runs along the strips is in none of them: no ray along them can cross it.
    for (int strip = StripAt(std::min(av, bv)); av != bv && strip <= StripAt(std::max(av, bv)); ++strip)
      stripsOf.Add(strip);
    stripsOf.Close();
  });
  const Lists<int> edgesIn = InvertLists(stripsOf, m_count, [](int strip) { return strip; });
  for (int strip = 0; strip < m_count; ++strip) {
    for (const int edge : edgesIn[strip]) m_strips.Add(allEdges[edge]);
    m_strips.Close();
  }
}

int Strips::StripAt(double v) const {
  return static_cast<int>(std::clamp((v - m_start) * m_scale, 0.0, m_count - 1.0));
}

bool Strips::Holds(const Vector& point) const {
  const double u = point.*m_view.u, v = point.*m_view.v;
  bool isInside = false;
  for (const Edge& edge : m_strips[StripAt(v)]) {
    if ((edge.av > v) == (edge.bv > v)) continue;
    const double part = (v - edge.av) / (edge.bv - edge.av);
    if (u < edge.au + part * (edge.bu - edge.au)) isInside = !isInside;
  }
  return isInside;
}

void Areas::Add(std::span<const Loop* const> loops, const View& view) {
  constexpr std::size_t fewEdges = 64;
  std::size_t edges = 0;
  for (const Loop* loop : loops) edges += loop->points.size();
  m_areas.push_back({view, -1});
  if (edges > fewEdges) {
    m_areas.back().strips = static_cast<int>(m_strips.size());
    m_strips.emplace_back(loops, view);
  } else {
    for (const Loop* loop : loops) m_loops.Add(loop);
  }
  m_loops.Close();
}

bool Areas::Holds(int face, const Vector& point) const {
  const Area& area = m_areas[face];
  if (area.strips >= 0) return m_strips[area.strips].Holds(point);
  bool isInside = false;
  for (const Loop* loop : m_loops[face]) isInside ^= Surrounds(*loop, area.view, point);
  return isInside;
}

}  // namespace modeler
