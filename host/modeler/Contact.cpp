#include "Contact.h"

#include <algorithm>
#include <cmath>

#include "BoxIndex.h"
#include "Skin.h"

namespace modeler {

// ---- Points

namespace {

constexpr double CellSize = 0.01;  // far above any tolerance, far below the distance of most points

std::uint64_t CellAt(const Vector& p) {
  const auto part = [](double c) {
    return static_cast<std::uint64_t>(std::llround(std::floor(c / CellSize)));
  };
  return (part(p.x) * 0x9E3779B97F4A7C15u + part(p.y)) * 0xC2B2AE3D27D4EB4Fu + part(p.z);
}

}  // namespace

int PointNumbers::Find(const Vector& point, double tolerance) const {
  int nearest = -1;
  double distance = tolerance;
  const auto look = [&](std::uint64_t cell) {
    for (auto [i, end] = m_cells.equal_range(cell); i != end; ++i) {
      const double d = Distance(m_points[i->second], point);
      if (d > distance || (d == distance && nearest >= 0)) continue;
      distance = d;
      nearest = i->second;
    }
  };
  const Vector low = point - Vector{tolerance, tolerance, tolerance};
  const Vector high = point + Vector{tolerance, tolerance, tolerance};
  const std::uint64_t cell = CellAt(low);
  look(cell);
  if (CellAt(high) == cell) return nearest;
  for (int corner = 1; corner < 8; ++corner) {
    const Vector p{corner & 1 ? high.x : low.x, corner & 2 ? high.y : low.y, corner & 4 ? high.z : low.z};
    look(CellAt(p));
  }
  return nearest;
}

int PointNumbers::Append(const Vector& point) {
  const int number = static_cast<int>(m_points.size());
  m_points.push_back(point + Vector{});  // turns -0 into 0
  m_cells.emplace(CellAt(point), number);
  return number;
}

int PointNumbers::Near(const Vector& point) {
  const int found = Find(point, m_tolerance);
  return found >= 0 ? found : Append(point);
}

int PointNumbers::Exact(const Vector& point) {
  const int found = Find(point, 0);
  return found >= 0 ? found : Append(point);
}

// ---- Planes

bool SamePlane(const Face& a, const Face& b, const Box& where, double tolerance) {
  const double tilt = Length(Cross(a.normal, b.normal)) * Length(where.high - where.low) / 2;
  if (tilt > tolerance) return false;
  const Vector middle = (where.low + where.high) / 2;
  const Vector onA = middle - a.normal * Height(a, middle);
  return std::abs(Height(b, onA)) + tilt <= tolerance;
}

bool Coplanar(const Face& a, const Face& b, double tolerance) {
  return SamePlane(a, b, Common(Grown(a.box, tolerance), Grown(b.box, tolerance)), tolerance);
}

// ---- The search

namespace {

struct NearEdge {
  int from, to;  // the lower point first
  int body;
  Box box;
  std::vector<std::pair<double, int>> splits;  // how far along, and where
};

struct EdgeUse {
  int edge;
  bool forward;
};

class Search {
 public:
  Search(const Body& first, const Body& second, double tolerance)
      : m_bodies{&first, &second}, m_tolerance(tolerance), m_points(tolerance) {
    m_contact.region = Grown(Common(first.box, second.box), 4 * tolerance);
  }

  Contact Run() {
    for (int body = 0; body < 2; ++body) Gather(body);
    AddCrossings();
    SplitEdges();
    FindBorders();
    FindPointsOnFaces();
    CutFaces();
    m_contact.points = m_points.Points();
    return std::move(m_contact);
  }

 private:
  const Vector& At(int point) const { return m_points.Points()[point]; }
  bool InRegion(const Box& box) const { return Touch(box, m_contact.region); }
  std::vector<NearFace>& Faces() { return m_contact.faces; }

  // -- Step 1: corners and crossings become points

  void Gather(int body) {
    const std::vector<FaceRef>& faces = m_bodies[body]->faces;
    for (std::size_t i = 0; i < faces.size(); ++i) {
      if (!InRegion(faces[i]->box)) continue;
      NearFace near{body, static_cast<int>(i), faces[i], ViewAgainst(faces[i]->normal), {}, {}, {}, {}};
      std::vector<EdgeUse> uses;
      for (const LoopRef& loop : faces[i]->loops) {
        const bool reaches = InRegion(loop->box);
        if (reaches) near.around.push_back(loop.get());
        if (!reaches || !HasEdgeInRegion(*loop))
          near.far.push_back(loop);
        else
          GatherEdges(*loop, body, uses);
      }
      Faces().push_back(std::move(near));
      m_uses.push_back(std::move(uses));
    }
  }

  bool HasEdgeInRegion(const Loop& loop) const {
    const Vector* a = &loop.points.back();
    for (const Vector& b : loop.points) {
      if (InRegion(BoxOf(*a, b))) return true;
      a = &b;
    }
    return false;
  }

  void GatherEdges(const Loop& loop, int body, std::vector<EdgeUse>& uses) {
    int from = Number(loop.points.back());
    for (const Vector& point : loop.points) {
      const int to = Number(point);
      if (from != to) uses.push_back({EdgeBetween(from, to, body), from < to});
      from = to;
    }
  }

  // Points outside the region belong to faces that are not looked at, too: they may not move.
  int Number(const Vector& point) {
    return Holds(m_contact.region, point) ? m_points.Near(point) : m_points.Exact(point);
  }

  int EdgeBetween(int a, int b, int body) {
    const auto [place, isNew] =
        m_edgeNumbers[body].try_emplace(EdgeKey(a, b), static_cast<int>(m_edges.size()));
    if (isNew) {
      const int low = std::min(a, b), high = std::max(a, b);
      m_edges.push_back({low, high, body, Grown(BoxOf(At(low), At(high)), m_tolerance), {}});
    }
    return place->second;
  }

  static Box BoxOf(const Vector& a, const Vector& b) {
    Box box;
    box.Add(a);
    box.Add(b);
    return box;
  }

  void AddCrossings() {
    BoxIndex faces = IndexFaces();
    BoxIndex edges(m_contact.region, static_cast<int>(m_edges.size()),
                   [this](int edge) -> const Box& { return m_edges[edge].box; });
    for (int i = 0; i < static_cast<int>(m_edges.size()); ++i) {
      const NearEdge& edge = m_edges[i];
      if (!InRegion(edge.box)) continue;
      for (const int number : faces.Near(edge.box)) {
        const NearFace& face = Faces()[number];
        if (face.body != edge.body && Touch(edge.box, face.face->box)) AddCrossing(edge, face);
      }
      // Lumps of one body may touch, so that its own edges cross.
      for (const int other : edges.Near(edge.box)) {
        if (other >= i) break;
        if (Touch(edge.box, m_edges[other].box)) AddCrossing(edge, m_edges[other]);
      }
    }
  }

  BoxIndex IndexFaces() {
    return {m_contact.region, static_cast<int>(Faces().size()),
            [this](int face) -> const Box& { return Faces()[face].face->box; }};
  }

  void AddCrossing(const NearEdge& edge, const NearFace& face) {
    const Vector a = At(edge.from), b = At(edge.to);
    const double below = Height(*face.face, a), above = Height(*face.face, b);
    if (std::min(std::abs(below), std::abs(above)) <= m_tolerance || (below > 0) == (above > 0)) return;
    const Vector point = a + (b - a) * (below / (below - above));
    if (Holds(m_contact.region, point) && Inside(face.around, face.view, point)) m_points.Near(point);
  }

  void AddCrossing(const NearEdge& edge, const NearEdge& other) {
    if (edge.from == other.from || edge.from == other.to || edge.to == other.from || edge.to == other.to)
      return;
    const Vector p = At(edge.from), u = At(edge.to) - p, q = At(other.from), v = At(other.to) - q, w = p - q;
    const double uu = Dot(u, u), uv = Dot(u, v), vv = Dot(v, v), uw = Dot(u, w), vw = Dot(v, w);
    const double sine = uu * vv - uv * uv;
    if (sine <= 1e-18 * uu * vv) return;  // along each other: they share their ends
    const double s = (uv * vw - vv * uw) / sine, t = (uu * vw - uv * uw) / sine;
    if (s < 0 || s > 1 || t < 0 || t > 1) return;
    const Vector point = p + u * s;
    if (Distance(point, q + v * t) <= m_tolerance && Holds(m_contact.region, point)) m_points.Near(point);
  }

  // -- Step 2: which points lie on what

  void SplitEdges() {
    for (int i = 0; i < static_cast<int>(m_points.Points().size()); ++i)
      if (Holds(m_contact.region, At(i))) m_inRegion.push_back(i);
    BoxIndex points = IndexPoints();
    for (NearEdge& edge : m_edges) {
      const Vector start = At(edge.from), along = At(edge.to) - start;
      const double square = SquareLength(along);
      for (const int place : points.Near(edge.box)) {
        const int point = m_inRegion[place];
        if (point == edge.from || point == edge.to || !Holds(edge.box, At(point))) continue;
        const double part = Dot(At(point) - start, along) / square;
        if (part > 0 && part < 1 && Distance(start + along * part, At(point)) <= m_tolerance)
          edge.splits.emplace_back(part, point);
      }
      std::sort(edge.splits.begin(), edge.splits.end());
    }
  }

  // By their place in m_inRegion.
  BoxIndex IndexPoints() {
    return {m_contact.region, static_cast<int>(m_inRegion.size()), [this](int place) {
              const Vector& at = At(m_inRegion[place]);
              return Box{at, at};
            }};
  }

  void FindBorders() {
    for (std::size_t i = 0; i < Faces().size(); ++i) {
      std::vector<Segment>& border = Faces()[i].border;
      for (const EdgeUse& use : m_uses[i]) AppendPieces(m_edges[use.edge], use.forward, border);
      std::vector<std::uint64_t> keys(border.size());
      std::transform(border.begin(), border.end(), keys.begin(),
                     [](Segment s) { return EdgeKey(s.from, s.to); });
      std::sort(keys.begin(), keys.end());
      if (std::adjacent_find(keys.begin(), keys.end()) != keys.end()) DropThereAndBack(border, keys);
      m_borderKeys.push_back(std::move(keys));
    }
  }

  static void AppendPieces(const NearEdge& edge, bool forward, std::vector<Segment>& border) {
    const std::size_t first = border.size();
    int from = edge.from;
    for (const auto& [part, point] : edge.splits) {
      border.push_back({from, point});
      from = point;
    }
    border.push_back({from, edge.to});
    if (forward) return;
    for (std::size_t i = first; i < border.size(); ++i) std::swap(border[i].from, border[i].to);
  }

  // Points that became one can leave a face without width between two of its edges.
  static void DropThereAndBack(std::vector<Segment>& border, std::vector<std::uint64_t>& keys) {
    const auto isDouble = [&](std::uint64_t key) {
      const auto [begin, end] = std::equal_range(keys.begin(), keys.end(), key);
      return end - begin > 1;
    };
    std::erase_if(border, [&](Segment s) { return isDouble(EdgeKey(s.from, s.to)); });
    const std::vector<std::uint64_t> all = keys;
    std::erase_if(keys, [&](std::uint64_t key) {
      const auto [begin, end] = std::equal_range(all.begin(), all.end(), key);
      return end - begin > 1;
    });
  }

  void FindPointsOnFaces() {
    m_facesAt.resize(m_points.Points().size());
    BoxIndex points = IndexPoints();
    for (const NearFace& face : Faces()) {
      std::vector<int> on;
      for (const Segment& segment : face.border)
        for (const int point : {segment.from, segment.to})
          if (Holds(m_contact.region, At(point))) on.push_back(point);
      std::sort(on.begin(), on.end());
      on.erase(std::unique(on.begin(), on.end()), on.end());
      const std::size_t atBorder = on.size();
      const Box box = Grown(face.face->box, m_tolerance);
      for (const int place : points.Near(box)) {
        const int point = m_inRegion[place];
        const Vector& at = At(point);
        if (!Holds(box, at) || std::abs(Height(*face.face, at)) > m_tolerance) continue;
        if (std::binary_search(on.begin(), on.begin() + atBorder, point)) continue;
        if (Inside(face.around, face.view, at)) on.push_back(point);
      }
      std::sort(on.begin(), on.end());
      for (const int point : on) m_facesAt[point].push_back(static_cast<int>(m_on.size()));
      m_on.push_back(std::move(on));
    }
  }

  // -- Step 3: cuts

  void CutFaces() {
    BoxIndex faces = IndexFaces();
    for (int a = 0; a < static_cast<int>(Faces().size()) && Faces()[a].body == 0; ++a) {
      const Box box = Grown(Faces()[a].face->box, m_tolerance);
      for (const int b : faces.Near(box)) {
        if (Faces()[b].body == 0 || !Touch(box, Faces()[b].face->box)) continue;
        if (Coplanar(*Faces()[a].face, *Faces()[b].face, m_tolerance)) {
          MeetAtBorder(a, b);
          MeetAtBorder(b, a);
        } else {
          MeetAlongLine(a, b);
        }
      }
    }
    const auto key = [](const Segment& s) { return EdgeKey(s.from, s.to); };
    std::sort(m_meetings.begin(), m_meetings.end(), [&](auto& a, auto& b) { return key(a) < key(b); });
    const auto end =
        std::unique(m_meetings.begin(), m_meetings.end(), [&](auto& a, auto& b) { return key(a) == key(b); });
    std::for_each(m_meetings.begin(), end, [&](const Segment& segment) { CutAllFacesAt(segment); });
  }

  // Also those that only touch the edge of another face of their own body there.
  void CutAllFacesAt(const Segment& segment) {
    std::vector<int> faces;
    std::set_intersection(m_facesAt[segment.from].begin(), m_facesAt[segment.from].end(),
                          m_facesAt[segment.to].begin(), m_facesAt[segment.to].end(),
                          std::back_inserter(faces));
    for (const int face : faces)
      if (!IsBorder(face, segment) && Covers(face, segment)) Faces()[face].cuts.push_back(segment);
  }

  void MeetAlongLine(int a, int b) {
    std::vector<int> common;
    std::set_intersection(m_on[a].begin(), m_on[a].end(), m_on[b].begin(), m_on[b].end(),
                          std::back_inserter(common));
    if (common.size() < 2) return;
    const Vector along = Cross(Faces()[a].face->normal, Faces()[b].face->normal);
    std::vector<std::pair<double, int>> row;
    for (const int point : common) row.emplace_back(Dot(along, At(point)), point);
    std::sort(row.begin(), row.end());
    for (std::size_t i = 1; i < row.size(); ++i) {
      const Segment segment{row[i - 1].second, row[i].second};
      if (Covers(a, segment) && Covers(b, segment)) m_meetings.push_back(segment);
    }
  }

  void MeetAtBorder(int face, int other) {
    const auto isOn = [&](int point) {
      return std::binary_search(m_on[face].begin(), m_on[face].end(), point);
    };
    for (const Segment& segment : Faces()[other].border)
      if (isOn(segment.from) && isOn(segment.to) && Covers(face, segment)) m_meetings.push_back(segment);
  }

  bool IsBorder(int face, const Segment& segment) const {
    const auto& keys = m_borderKeys[face];
    return std::binary_search(keys.begin(), keys.end(), EdgeKey(segment.from, segment.to));
  }

  bool Covers(int face, const Segment& segment) {
    return IsBorder(face, segment) ||
           Inside(Faces()[face].around, Faces()[face].view, (At(segment.from) + At(segment.to)) / 2);
  }

  const Body* m_bodies[2];
  double m_tolerance;
  Contact m_contact;
  PointNumbers m_points;
  std::vector<NearEdge> m_edges;
  std::unordered_map<std::uint64_t, int> m_edgeNumbers[2];
  std::vector<int> m_inRegion;              // points
  std::vector<std::vector<int>> m_facesAt;  // for each point, sorted
  std::vector<Segment> m_meetings;          // where faces of both bodies meet
  // For each near face:
  std::vector<std::vector<EdgeUse>> m_uses;
  std::vector<std::vector<std::uint64_t>> m_borderKeys;  // sorted
  std::vector<std::vector<int>> m_on;                    // points on it, sorted
};

}  // namespace

Contact FindContact(const Body& first, const Body& second, double tolerance) {
  return Search(first, second, tolerance).Run();
}

}  // namespace modeler
