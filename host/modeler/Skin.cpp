#include "Skin.h"

#include <algorithm>

namespace modeler {

AroundEdge::AroundEdge(const Vector& low, const Vector& high) : m_along(Unit(high - low)) {
  const Vector a = m_along;
  const Vector aside = std::abs(a.x) < 0.6   ? Vector{1, 0, 0}
                       : std::abs(a.y) < 0.6 ? Vector{0, 1, 0}
                                             : Vector{0, 0, 1};
  m_x = Unit(Cross(a, aside));
  m_y = Cross(a, m_x);
}

AroundEdge::Direction AroundEdge::operator()(const Vector& normal, bool forward) const {
  const Vector inward = Cross(normal, forward ? m_along : -m_along);
  const double x = Dot(inward, m_x), y = Dot(inward, m_y);
  return {x, y, Angle(x, y)};
}

// ---- Neighbours

namespace {

struct Wing {
  double angle;
  bool forward;
  int side;
};

void Pair(std::vector<Side>& sides, int a, int b) {
  sides[a].partner = b;
  sides[b].partner = a;
}

// A face that runs back along the edge has the material after it, one that runs along it before it. Where a
// face covers the edge without a side there, its neighbours remain and meet around the other pairs.
void PairWings(std::vector<Side>& sides, std::vector<Wing>& wings) {
  std::sort(wings.begin(), wings.end(), [](const Wing& a, const Wing& b) { return a.angle < b.angle; });
  for (std::size_t i = 0; i < wings.size() && wings.size() > 1;) {
    const std::size_t following = (i + 1) % wings.size();
    if (wings[i].forward || !wings[following].forward) {
      ++i;
      continue;
    }
    Pair(sides, wings[i].side, wings[following].side);
    wings.erase(wings.begin() + static_cast<std::ptrdiff_t>(std::max(i, following)));
    wings.erase(wings.begin() + static_cast<std::ptrdiff_t>(std::min(i, following)));
    i = 0;
  }
}

}  // namespace

void PairSides(std::vector<Side>& sides, int edges, const std::vector<Vector>& points,
               const std::vector<Vector>& normals) {
  const Lists<int> byEdge = SidesByEdge(sides, edges);
  std::vector<Wing> wings;
  for (int edge = 0; edge < edges; ++edge) {
    const std::span<const int> here = byEdge[edge];
    if (here.size() == 2 && sides[here[0]].from == sides[here[1]].to) {
      Pair(sides, here[0], here[1]);
      continue;
    }
    for (const int side : here) sides[side].partner = -1;
    if (here.size() <= 2) continue;

    const Side& any = sides[here[0]];
    const AroundEdge around(points[std::min(any.from, any.to)], points[std::max(any.from, any.to)]);
    wings.clear();
    for (const int side : here) {
      const bool forward = sides[side].from < sides[side].to;
      wings.push_back({around(normals[sides[side].face], forward).angle, forward, side});
    }
    PairWings(sides, wings);
  }
}

// ---- Vertices

namespace {

// The side that arrives at the other end of the corner where this one leaves. Where the loops of a face
// touch, it may belong to another loop. `leaving` are all sides that leave the point.
int ArrivalBefore(int side, std::span<const int> leaving, const Skin& skin) {
  const std::vector<Side>& sides = skin.sides;
  const int face = sides[side].face;
  const auto ofFace = [&](int other) { return sides[other].face == face; };
  if (std::count_if(leaving.begin(), leaving.end(), ofFace) == 1) return sides[side].previous;
  const View view = ViewAgainst(skin.normals[face]);
  const Vector& at = skin.points[sides[side].from];
  const double start = Angle(view, skin.points[sides[side].to] - at);
  int found = sides[side].previous;
  double least = 5;
  for (const int other : leaving) {
    if (!ofFace(other)) continue;
    const int arrival = sides[other].previous;
    double turn = Angle(view, skin.points[sides[arrival].from] - at) - start;
    if (turn <= 0) turn += 4;
    if (turn >= least) continue;
    least = turn;
    found = arrival;
  }
  return found;
}

}  // namespace

Lists<int> FindVertices(const Skin& skin) {
  const std::vector<Side>& sides = skin.sides;
  const Lists<int> leaving =
      Sort(skin.points.size(), sides.size(), [&](int side) { return sides[side].from; });
  Lists<int> vertices;
  std::vector<char> seen(sides.size());
  const auto walkFrom = [&](int side, std::span<const int> here) {
    if (seen[side]) return;
    while (side >= 0 && !std::exchange(seen[side], true)) {
      vertices.Add(side);
      side = sides[ArrivalBefore(side, here, skin)].partner;
    }
    vertices.Close();
  };
  for (std::size_t point = 0; point < skin.points.size(); ++point) {
    const std::span<const int> here = leaving[point];
    // At the border of a sheet a walk has a beginning.
    for (const int side : here)
      if (sides[side].partner < 0) walkFrom(side, here);
    for (const int side : here) walkFrom(side, here);
  }
  return vertices;
}

// ---- Whole skins

Skin::Skin(const std::vector<FaceRef>& faces) {
  PointNumbers pointNumbers(0);
  EdgeNumbers edgeNumbers;
  const auto append = [&](const Loop& loop, int face) {
    const int first = static_cast<int>(sides.size()), count = static_cast<int>(loop.points.size());
    for (int i = 0; i < count; ++i) {
      const int next = first + (i + 1) % count, previous = first + (i + count - 1) % count;
      sides.push_back({pointNumbers.Exact(loop.points[i]), 0, face, 0, next, previous, -1});
    }
    for (int i = first; i < first + count; ++i) {
      sides[i].to = sides[sides[i].next].from;
      sides[i].edge = edgeNumbers.Of(sides[i].from, sides[i].to);
    }
  };
  for (int face = 0; face < static_cast<int>(faces.size()); ++face) {
    normals.push_back(faces[face]->normal);
    for (const LoopRef& loop : faces[face]->loops) append(*loop, face);
  }
  points = pointNumbers.Points();
  PairSides(sides, edgeNumbers.Count(), points, normals);
}

}  // namespace modeler
