// Finds the partner of each side (see Skin.h): the faces around an edge are put in order, and two with
// nothing but material between them are neighbours. A vertex is found by a walk around a point: from a side
// that starts there to the side of the same face that ends there, then over to the partner of that one.
#include "Skin.h"

#include <algorithm>

namespace modeler {

AroundEdge::AroundEdge(const Vector& low, const Vector& high) : m_along(Unit(high - low)) {
  const Vector a = m_along;
  // Any axis will do that differs clearly from the direction of the edge.
  const Vector otherAxis = std::abs(a.x) < 0.6   ? Vector{1, 0, 0}
                           : std::abs(a.y) < 0.6 ? Vector{0, 1, 0}
                                                 : Vector{0, 0, 1};
  m_x = Unit(Cross(a, otherAxis));
  m_y = Cross(a, m_x);
}

AroundEdge::Direction AroundEdge::operator()(const Vector& normal, bool forward) const {
  const Vector inward = Cross(normal, forward ? m_along : -m_along);
  const double x = Dot(inward, m_x), y = Dot(inward, m_y);
  return {x, y, Angle(x, y)};
}

// ---- Neighbours

namespace {

// One of the sides along an edge.
struct Wing {
  double angle;  // in which direction from the edge its face lies
  bool forward;  // it runs from the point with the lower number to the other one
  int side;
};

void MakePartners(std::vector<Side>& sides, int a, int b) {
  sides[a].partner = b;
  sides[b].partner = a;
}

// Pairs the sides around an edge that have material between them. In the order of the angles, the material
// comes after a side that runs back along the edge and before one that runs forward. Where a face covers the
// edge without having a side there, other sides may stand between a side and its partner. These two are
// paired once the pairs between them are taken out.
void PairWings(std::vector<Side>& sides, std::vector<Wing>& wings) {
  std::sort(wings.begin(), wings.end(), [](const Wing& a, const Wing& b) { return a.angle < b.angle; });
  for (std::size_t i = 0; i < wings.size() && wings.size() > 1;) {
    const std::size_t nextWing = (i + 1) % wings.size();
    if (wings[i].forward || !wings[nextWing].forward) {
      ++i;
      continue;
    }
    MakePartners(sides, wings[i].side, wings[nextWing].side);
    wings.erase(wings.begin() + static_cast<std::ptrdiff_t>(std::max(i, nextWing)));
    wings.erase(wings.begin() + static_cast<std::ptrdiff_t>(std::min(i, nextWing)));
    i = 0;
  }
}

}  // namespace

void PairSides(std::vector<Side>& sides, int edges, const std::vector<Vector>& points,
               const std::vector<Vector>& normals) {
  const Lists<int> byEdge = SidesByEdge(sides, edges);
  std::vector<Wing> wings;
  for (int edge = 0; edge < edges; ++edge) {
    const std::span<const int> sidesAtEdge = byEdge[edge];
    if (sidesAtEdge.size() == 2 && sides[sidesAtEdge[0]].from == sides[sidesAtEdge[1]].to) {
      MakePartners(sides, sidesAtEdge[0], sidesAtEdge[1]);
      continue;
    }
    for (const int side : sidesAtEdge) sides[side].partner = -1;
    if (sidesAtEdge.size() <= 2) continue;  // the skin is open there, or no side is left

    const Side& oneSide = sides[sidesAtEdge[0]];
    const AroundEdge directionOf(points[std::min(oneSide.from, oneSide.to)],
                                 points[std::max(oneSide.from, oneSide.to)]);
    wings.clear();
    for (const int side : sidesAtEdge) {
      const bool forward = sides[side].from < sides[side].to;
      wings.push_back({directionOf(normals[sides[side].face], forward).angle, forward, side});
    }
    PairWings(sides, wings);
  }
}

// ---- Vertices

namespace {

// Returns the side that arrives where this side starts, at the same corner of the face. Where loops of the
// face touch, the two sides may belong to different loops. `leavingSides` are the sides of all faces that
// start at this point.
int ArrivalBefore(int side, std::span<const int> leavingSides, const Skin& skin) {
  const std::vector<Side>& sides = skin.sides;
  const int face = sides[side].face;
  const auto isOfFace = [&](int other) { return sides[other].face == face; };
  if (std::count_if(leavingSides.begin(), leavingSides.end(), isOfFace) == 1) return sides[side].previous;
  const View view = ViewAgainst(skin.normals[face]);
  const Vector& corner = skin.points[sides[side].from];
  const double startAngle = Angle(view, skin.points[sides[side].to] - corner);
  // The face lies on the left of the side: its corner reaches counterclockwise to the next side that arrives.
  int arrivalBefore = sides[side].previous;
  double leastTurn = 5;  // more than a full turn, which is 4 (see Angle)
  for (const int other : leavingSides) {
    if (!isOfFace(other)) continue;
    const int arrival = sides[other].previous;
    double turn = Angle(view, skin.points[sides[arrival].from] - corner) - startAngle;
    if (turn <= 0) turn += 4;
    if (turn >= leastTurn) continue;
    leastTurn = turn;
    arrivalBefore = arrival;
  }
  return arrivalBefore;
}

}  // namespace

Lists<int> FindVertices(const Skin& skin) {
  const std::vector<Side>& sides = skin.sides;
  const Lists<int> sidesFrom =
      SortIntoLists(skin.points.size(), sides.size(), [&](int side) { return sides[side].from; });
  Lists<int> vertices;
  std::vector<char> isSeen(sides.size());
  // Lists the sides around a vertex, from face to face, until the way closes or ends at the border of a
  // sheet.
  const auto walkFrom = [&](int side, std::span<const int> leavingSides) {
    if (isSeen[side]) return;
    while (side >= 0 && !std::exchange(isSeen[side], true)) {
      vertices.Add(side);
      side = sides[ArrivalBefore(side, leavingSides, skin)].partner;
    }
    vertices.Close();
  };
  for (std::size_t point = 0; point < skin.points.size(); ++point) {
    const std::span<const int> leavingSides = sidesFrom[point];
    // At the border of a sheet, the walk around a vertex has to begin with the open side.
    for (const int side : leavingSides)
      if (sides[side].partner < 0) walkFrom(side, leavingSides);
    for (const int side : leavingSides) walkFrom(side, leavingSides);
  }
  return vertices;
}

// ---- Whole skins

Skin::Skin(const std::vector<FaceRef>& faces) {
  PointNumbers pointNumbers(0);  // neighbours have the very same points
  EdgeNumbers edgeNumbers;
  const auto appendLoop = [&](const Loop& loop, int face) {
    const int first = static_cast<int>(sides.size()), count = static_cast<int>(loop.points.size());
    for (int i = 0; i < count; ++i) {
      const int next = first + (i + 1) % count, previous = first + (i + count - 1) % count;
      sides.push_back({pointNumbers.NumberExact(loop.points[i]), 0, face, 0, next, previous, -1});
    }
    // A side ends where the next one begins. So its end is known once all points have a number.
    for (int i = first; i < first + count; ++i) {
      sides[i].to = sides[sides[i].next].from;
      sides[i].edge = edgeNumbers.Of(sides[i].from, sides[i].to);
    }
  };
  for (int face = 0; face < static_cast<int>(faces.size()); ++face) {
    normals.push_back(faces[face]->normal);
    for (const LoopRef& loop : faces[face]->loops) appendLoop(*loop, face);
  }
  points = pointNumbers.Points();
  PairSides(sides, edgeNumbers.Count(), points, normals);
}

}  // namespace modeler
