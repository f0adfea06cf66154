#include "Skin.h"

#include <algorithm>
#include <numeric>

namespace modeler {

SidesByEdge::SidesByEdge(const std::vector<Side>& sides) : m_keys(sides.size()), m_order(sides.size()) {
  std::vector<std::pair<std::uint64_t, int>> sorted(sides.size());
  for (std::size_t i = 0; i < sides.size(); ++i)
    sorted[i] = {EdgeKey(sides[i].from, sides[i].to), static_cast<int>(i)};
  std::sort(sorted.begin(), sorted.end());
  for (std::size_t i = 0; i < sorted.size(); ++i) std::tie(m_keys[i], m_order[i]) = sorted[i];
}

AroundEdge::AroundEdge(const Vector& low, const Vector& high) : m_along(Unit(high - low)) {
  const Vector a = m_along;
  const Vector aside = std::abs(a.x) < 0.6   ? Vector{1, 0, 0}
                       : std::abs(a.y) < 0.6 ? Vector{0, 1, 0}
                                             : Vector{0, 0, 1};
  m_x = Unit(Cross(a, aside));
  m_y = Cross(a, m_x);
}

double AroundEdge::operator()(const Vector& normal, bool forward) const {
  const Vector inward = Cross(normal, forward ? m_along : -m_along);
  return std::atan2(Dot(inward, m_y), Dot(inward, m_x));
}

namespace {

struct Wing {
  double angle;
  bool forward;
  int side;
};

}  // namespace

void PairSides(std::vector<Side>& sides, const std::vector<Vector>& points,
               const std::vector<Vector>& normals) {
  const auto pair = [&](int a, int b) {
    sides[a].partner = b;
    sides[b].partner = a;
  };
  std::vector<Wing> wings;
  SidesByEdge(sides).ForEach([&](const int* begin, const int* end) {
    if (end - begin == 2 && sides[begin[0]].from == sides[begin[1]].to) return pair(begin[0], begin[1]);
    for (const int* side = begin; side != end; ++side) sides[*side].partner = -1;
    if (end - begin <= 2) return;

    const Side& any = sides[*begin];
    const AroundEdge angle(points[std::min(any.from, any.to)], points[std::max(any.from, any.to)]);
    wings.clear();
    for (const int* side = begin; side != end; ++side) {
      const bool forward = sides[*side].from < sides[*side].to;
      wings.push_back({angle(normals[sides[*side].face], forward), forward, *side});
    }
    std::sort(wings.begin(), wings.end(), [](const Wing& a, const Wing& b) { return a.angle < b.angle; });
    // A face that runs back along the edge has the material after it, one that runs along it before it. Where a
    // face covers the edge without a side there, its neighbours remain and meet around the other pairs.
    for (std::size_t i = 0; i < wings.size() && wings.size() > 1;) {
      const std::size_t following = (i + 1) % wings.size();
      if (wings[i].forward || !wings[following].forward) {
        ++i;
        continue;
      }
      pair(wings[i].side, wings[following].side);
      wings.erase(wings.begin() + static_cast<std::ptrdiff_t>(std::max(i, following)));
      wings.erase(wings.begin() + static_cast<std::ptrdiff_t>(std::min(i, following)));
      i = 0;
    }
  });
}

namespace {

// Walks around the vertices at one point.
class Walk {
 public:
  Walk(const std::vector<Side>& sides, const std::vector<Vector>& points, const std::vector<Vector>& normals,
       const int* begin, const int* end)
      : m_sides(sides), m_points(points), m_normals(normals), m_begin(begin), m_end(end) {}

  void AppendTo(std::vector<Corners>& vertices) {
    // At the border of a sheet a walk has a beginning.
    for (const int* side = m_begin; side != m_end; ++side)
      if (m_sides[*side].partner < 0) vertices.push_back(From(*side));
    for (const int* side = m_begin; side != m_end; ++side)
      if (!Seen(*side)) vertices.push_back(From(*side));
  }

 private:
  bool Seen(int side) const { return std::find(m_seen.begin(), m_seen.end(), side) != m_seen.end(); }

  Corners From(int side) {
    Corners corners;
    for (; side >= 0 && !Seen(side); side = m_sides[ArrivalBefore(side)].partner) {
      m_seen.push_back(side);
      corners.push_back(side);
    }
    return corners;
  }

  // The other side of the corner. Where the loops of a face touch, it may belong to another loop than this
  // one.
  int ArrivalBefore(int side) const {
    const int face = m_sides[side].face;
    const auto ofFace = [&](int other) { return m_sides[other].face == face; };
    if (std::count_if(m_begin, m_end, ofFace) == 1) return m_sides[side].previous;
    const View view = ViewAgainst(m_normals[face]);
    const Vector& at = m_points[m_sides[side].from];
    const double start = Angle(view, m_points[m_sides[side].to] - at);
    int found = m_sides[side].previous;
    double least = 5;
    for (const int* other = m_begin; other != m_end; ++other) {
      if (!ofFace(*other)) continue;
      const int arrival = m_sides[*other].previous;
      double turn = Angle(view, m_points[m_sides[arrival].from] - at) - start;
      if (turn <= 0) turn += 4;
      if (turn >= least) continue;
      least = turn;
      found = arrival;
    }
    return found;
  }

  const std::vector<Side>& m_sides;
  const std::vector<Vector>& m_points;
  const std::vector<Vector>& m_normals;
  const int *m_begin, *m_end;  // sides that leave the point
  std::vector<int> m_seen;
};

}  // namespace

std::vector<Corners> FindVertices(const std::vector<Side>& sides, const std::vector<Vector>& points,
                                  const std::vector<Vector>& normals, const std::function<bool(int)>& takes) {
  std::vector<int> begins(points.size() + 1), order;
  const auto counts = [&](const Side& side) { return side.next >= 0 && (!takes || takes(side.from)); };
  for (const Side& side : sides)
    if (counts(side)) ++begins[side.from + 1];
  std::partial_sum(begins.begin(), begins.end(), begins.begin());
  order.resize(begins.back());
  std::vector<int> places = begins;
  for (int i = 0; i < static_cast<int>(sides.size()); ++i)
    if (counts(sides[i])) order[places[sides[i].from]++] = i;
  std::vector<Corners> vertices;
  for (std::size_t point = 0; point < points.size(); ++point)
    Walk(sides, points, normals, order.data() + begins[point], order.data() + begins[point + 1])
        .AppendTo(vertices);
  return vertices;
}

Skin::Skin(const std::vector<FaceRef>& faces) : Skin(faces, [](const Loop&) { return true; }) {}

void Skin::Append(const Loop& loop, int face) {
  const int first = static_cast<int>(sides.size()), count = static_cast<int>(loop.points.size());
  for (int i = 0; i < count; ++i) {
    const auto [place, isNew] = m_numbers.try_emplace(loop.points[i], static_cast<int>(points.size()));
    if (isNew) points.push_back(loop.points[i]);
    const int next = first + (i + 1) % count, previous = first + (i + count - 1) % count;
    sides.push_back({place->second, 0, face, next, previous, -1});
  }
  for (int i = first; i < first + count; ++i) sides[i].to = sides[sides[i].next].from;
}

}  // namespace modeler
