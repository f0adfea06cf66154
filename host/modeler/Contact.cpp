#include "Contact.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "Areas.h"
#include "BoxIndex.h"
#include "Faces.h"
#include "Numbers.h"
#include "Skin.h"

namespace modeler {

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
};

// The part of an edge that ends at the point and begins at the stop before.
struct Stop {
  int point;
  int edge;  // as in Segment
};

struct EdgeUse {
  int edge;
  bool forward;
  int loop;
};

class Search {
 public:
  Search(const Body& first, const Body& second, double tolerance)
      : m_bodies{&first, &second}, m_tolerance(tolerance), m_points(tolerance) {
    const double margin = std::max(4 * tolerance, 1.2 * Almost);
    m_contact.region = Grown(Common(first.loops.GetBox(), second.loops.GetBox()), margin);
  }

  Contact Run() {
    for (int body = 0; body < 2; ++body) Gather(body);
    m_facesByBox.emplace(Region(), static_cast<int>(Faces().size()), [this](int face) {
      return Grown(Faces()[face].face->box, std::max(m_tolerance, Almost));
    });
    AddCrossings();
    m_contact.points = m_points.Points();
    IndexPoints();
    SplitEdges();
    FindBorders();
    FindPointsOnFaces();
    CutFaces();
    m_contact.edges = m_segments.Count();
    m_contact.isRough |= m_points.Farthest() > Exactly;
    return std::move(m_contact);
  }

 private:
  const Vector& At(int point) const { return m_points.Points()[point]; }
  const Box& Region() const { return m_contact.region; }
  const std::vector<NearFace>& Faces() const { return m_contact.faces; }

  // -- Step 1: corners and crossings become points

  void Gather(int body) {
    for (const FaceRef& face : FacesIn(m_bodies[body]->loops, Region())) {
      const View view = ViewAgainst(face->normal);
      std::vector<const Loop*> loops;
      for (int i = 0; i < static_cast<int>(face->loops.size()); ++i) {
        const Loop& loop = *face->loops[i];
        loops.push_back(&loop);
        if (HasEdgeInRegion(loop))
          GatherEdges(loop, body, i);
        else
          m_contact.far.Add(i);
      }
      m_contact.faces.push_back({body, face, view});
      m_contact.far.Close();
      m_uses.Close();
      m_areas.Add(loops, view);
    }
  }

  bool HasEdgeInRegion(const Loop& loop) const {
    const Vector* a = &loop.points.back();
    for (const Vector& b : loop.points) {
      if (Touch(Region(), BoxOf(*a, b))) return true;
      a = &b;
    }
    return false;
  }

  void GatherEdges(const Loop& loop, int body, int number) {
    int from = Number(loop.points.back());
    for (const Vector& point : loop.points) {
      const int to = Number(point);
      if (from != to) m_uses.Add({EdgeBetween(from, to, body), from < to, number});
      from = to;
    }
  }

  // Points outside the region belong to faces that are not looked at, too: they may not move.
  int Number(const Vector& point) {
    const int known = m_points.Find(point);
    if (known >= 0) return known;
    const bool isInRegion = Holds(Region(), point);
    const int number = isInRegion ? m_points.Near(point) : m_points.Exact(point);
    if (number == static_cast<int>(m_contact.isInRegion.size())) m_contact.isInRegion.push_back(isInRegion);
    return number;
  }

  int EdgeBetween(int a, int b, int body) {
    const int number = m_edgeNumbers[body].Of(a, b);
    std::vector<int>& edges = m_edgesOf[body];
    if (number < static_cast<int>(edges.size())) return edges[number];
    edges.push_back(static_cast<int>(m_edges.size()));
    m_edges.push_back({std::min(a, b), std::max(a, b), body});
    return edges.back();
  }

  Box BoxAround(const NearEdge& edge) const { return Grown(BoxOf(At(edge.from), At(edge.to)), m_tolerance); }

  void AddCrossings() {
    for (int i = 0; i < static_cast<int>(m_edges.size()); ++i)
      if (Touch(Region(), BoxAround(m_edges[i]))) m_nearEdges.push_back(i);
    const BoxIndex edges(Region(), static_cast<int>(m_nearEdges.size()),
                         [this](int i) { return BoxAround(m_edges[m_nearEdges[i]]); });
    for (int i = 0; i < static_cast<int>(m_nearEdges.size()); ++i) {
      const NearEdge edge = m_edges[m_nearEdges[i]];
      const Box box = BoxAround(edge);
      m_facesByBox->ForEach(box, [&](int face) {
        if (Faces()[face].body != edge.body) AddCrossing(edge, face);
      });
      // Lumps of one body may touch, so that its own edges cross.
      edges.ForEach(box, [&](int other) {
        if (other < i) AddCrossing(edge, m_edges[m_nearEdges[other]]);
      });
    }
  }

  void AddCrossing(const NearEdge& edge, int number) {
    const Face& face = *Faces()[number].face;
    const Vector a = At(edge.from), b = At(edge.to);
    const double below = Height(face, a), above = Height(face, b);
    NoteDistance(below);
    NoteDistance(above);
    if (std::min(std::abs(below), std::abs(above)) <= m_tolerance || (below > 0) == (above > 0)) return;
    const Vector point = a + (b - a) * (below / (below - above));
    if (m_areas.Holds(number, point) && Holds(Region(), point)) m_points.Near(point);
  }

  void NoteDistance(double distance) {
    distance = std::abs(distance);
    m_contact.isRough |= distance > Exactly && distance < Almost;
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
    const double distance = Distance(point, q + v * t);
    NoteDistance(distance);
    if (distance <= m_tolerance && Holds(Region(), point)) m_points.Near(point);
  }

  // -- Step 2: which points lie on what

  void IndexPoints() {
    m_contact.isInRegion.resize(m_points.Points().size(), true);  // all crossings are
    for (int i = 0; i < static_cast<int>(m_points.Points().size()); ++i)
      if (m_contact.isInRegion[i]) m_nearPoints.push_back(i);
    m_pointsByBox.emplace(Region(), static_cast<int>(m_nearPoints.size()), [this](int i) {
      const Vector& at = At(m_nearPoints[i]);
      return Box{at, at};
    });
  }

  template <class Visit>
  void ForEachPointIn(const Box& box, Visit visit) const {
    m_pointsByBox->ForEach(box, [&](int i) { visit(m_nearPoints[i]); });
  }

  void SplitEdges() {
    auto near = m_nearEdges.begin();
    std::vector<std::pair<double, int>> splits;  // how far along, and where
    for (int i = 0; i < static_cast<int>(m_edges.size()); ++i) {
      splits.clear();
      if (near != m_nearEdges.end() && *near == i) {
        FindSplits(m_edges[i], splits);
        ++near;
      }
      int from = m_edges[i].from;
      splits.emplace_back(1, m_edges[i].to);
      for (const auto& [part, point] : splits) {
        m_stops.Add({point, m_segments.Of(from, point)});
        from = point;
      }
      m_stops.Close();
    }
  }

  void FindSplits(const NearEdge& edge, std::vector<std::pair<double, int>>& splits) {
    const Vector start = At(edge.from), along = At(edge.to) - start;
    const double square = SquareLength(along);
    ForEachPointIn(BoxAround(edge), [&](int point) {
      if (point == edge.from || point == edge.to) return;
      const double part = Dot(At(point) - start, along) / square;
      if (part <= 0 || part >= 1) return;
      const double distance = Distance(start + along * part, At(point));
      NoteDistance(distance);
      if (distance <= m_tolerance) splits.emplace_back(part, point);
    });
    std::sort(splits.begin(), splits.end());
  }

  void FindBorders() {
    std::vector<int> lastFace(m_segments.Count(), -1);
    std::vector<Segment> border;
    for (int face = 0; face < static_cast<int>(Faces().size()); ++face) {
      border.clear();
      for (const EdgeUse& use : m_uses[face]) AppendPieces(use, border);
      bool runsBack = false;
      for (const Segment& segment : border) runsBack |= std::exchange(lastFace[segment.edge], face) == face;
      if (runsBack) DropThereAndBack(border);
      for (const Segment& segment : border) m_contact.border.Add(segment);
      m_contact.border.Close();
    }
    m_facesAtEdge = Inverse(m_contact.border, m_segments.Count(), [](const Segment& s) { return s.edge; });
  }

  void AppendPieces(const EdgeUse& use, std::vector<Segment>& border) const {
    int from = m_edges[use.edge].from;
    for (const Stop& stop : m_stops[use.edge]) {
      border.push_back(use.forward ? Segment{from, stop.point, stop.edge, use.loop}
                                   : Segment{stop.point, from, stop.edge, use.loop});
      from = stop.point;
    }
  }

  // Points that became one can leave a face without width between two of its edges.
  static void DropThereAndBack(std::vector<Segment>& border) {
    std::vector<int> edges;
    for (const Segment& segment : border) edges.push_back(segment.edge);
    std::sort(edges.begin(), edges.end());
    std::erase_if(border, [&](const Segment& segment) {
      const auto [begin, end] = std::equal_range(edges.begin(), edges.end(), segment.edge);
      return end - begin > 1;
    });
  }

  void FindPointsOnFaces() {
    std::vector<int> lastFace(m_points.Points().size(), -1);
    for (int face = 0; face < static_cast<int>(Faces().size()); ++face) {
      const Face& here = *Faces()[face].face;
      for (const Segment& segment : m_contact.border[face])
        for (const int point : {segment.from, segment.to})
          if (std::exchange(lastFace[point], face) != face && m_contact.isInRegion[point]) m_on.Add(point);
      ForEachPointIn(Grown(here.box, m_tolerance), [&](int point) {
        if (lastFace[point] == face) return;
        const double height = Height(here, At(point));
        NoteDistance(height);
        if (std::abs(height) > m_tolerance) return;
        if (m_areas.Holds(face, At(point))) m_on.Add(point);
      });
      m_on.Close();
    }
    m_facesAt = Inverse(m_on, m_points.Points().size(), [](int point) { return point; });
  }

  // -- Step 3: cuts

  void CutFaces() {
    for (int face = 0; face < static_cast<int>(Faces().size()); ++face)
      for (const Segment& segment : m_contact.border[face]) MeetAtBorder(segment);
    for (int a = 0; a < static_cast<int>(Faces().size()) && Faces()[a].body == 0; ++a)
      m_facesByBox->ForEach(Faces()[a].face->box, [&](int b) {
        if (Faces()[b].body == 1) MeetInside(a, b);
      });
    SortCuts();
  }

  // Where the border of a face lies on a face of the other body.
  void MeetAtBorder(const Segment& segment) {
    if (std::exchange(IsDone(segment.edge), true)) return;
    FindFacesAt(segment);
    const auto ofFirst = [&](int face) { return Faces()[face].body == 0; };
    if (std::any_of(m_found.begin(), m_found.end(), ofFirst) &&
        !std::all_of(m_found.begin(), m_found.end(), ofFirst))
      CutFoundFaces(segment);
  }

  // Where two faces go through each other.
  void MeetInside(int a, int b) {
    const bool aHasLess = m_on[a].size() < m_on[b].size();
    const int less = aHasLess ? a : b, more = aHasLess ? b : a;
    const Vector along = Cross(Faces()[a].face->normal, Faces()[b].face->normal);
    m_row.clear();
    for (const int point : m_on[less])
      if (Has(m_facesAt[point], more)) m_row.emplace_back(Dot(along, At(point)), point);
    if (m_row.size() < 2 || Coplanar(*Faces()[a].face, *Faces()[b].face, m_tolerance)) return;
    std::sort(m_row.begin(), m_row.end());
    for (std::size_t i = 1; i < m_row.size(); ++i) {
      const int from = m_row[i - 1].second, to = m_row[i].second;
      const Segment segment{from, to, m_segments.Of(from, to)};
      if (IsDone(segment.edge)) continue;
      FindFacesAt(segment);
      if (!Has(m_found, a) || !Has(m_found, b)) continue;
      CutFoundFaces(segment);
      IsDone(segment.edge) = true;
    }
  }

  char& IsDone(int edge) {
    if (edge >= static_cast<int>(m_isDone.size())) m_isDone.resize(2 * edge + 1);
    return m_isDone[edge];
  }

  // Finds the faces that cover the segment, even if they only touch another face of their body there.
  void FindFacesAt(const Segment& segment) {
    m_found.clear();
    for (const int face : m_facesAt[segment.from])
      if (Has(m_facesAt[segment.to], face) && Covers(face, segment)) m_found.push_back(face);
  }

  void CutFoundFaces(const Segment& segment) {
    for (const int face : m_found)
      if (!IsBorder(face, segment)) m_cuts.push_back({face, {segment.from, segment.to, segment.edge}});
  }

  void SortCuts() {
    const Lists<int> cutsOf =
        Sort(Faces().size(), m_cuts.size(), [this](int cut) { return m_cuts[cut].first; });
    for (std::size_t face = 0; face < Faces().size(); ++face) {
      for (const int cut : cutsOf[face]) m_contact.cuts.Add(m_cuts[cut].second);
      m_contact.cuts.Close();
    }
  }

  static bool Has(std::span<const int> numbers, int number) {
    return std::find(numbers.begin(), numbers.end(), number) != numbers.end();
  }
  bool IsBorder(int face, const Segment& segment) const {
    return segment.edge < static_cast<int>(m_facesAtEdge.Count()) && Has(m_facesAtEdge[segment.edge], face);
  }
  bool Covers(int face, const Segment& segment) const {
    return IsBorder(face, segment) || m_areas.Holds(face, (At(segment.from) + At(segment.to)) / 2);
  }

  const Body* m_bodies[2];
  double m_tolerance;
  PointNumbers m_points;
  Contact m_contact;
  std::vector<NearEdge> m_edges;
  EdgeNumbers m_edgeNumbers[2];   // for each body
  std::vector<int> m_edgesOf[2];  // by their numbers
  std::vector<int> m_nearEdges;   // those that reach the region
  std::vector<int> m_nearPoints;  // those in the region
  std::optional<BoxIndex> m_facesByBox, m_pointsByBox;
  Lists<Stop> m_stops;                          // of each edge, up to its end
  EdgeNumbers m_segments;                       // the edges that segments tell
  Lists<int> m_facesAtEdge;                     // whose border runs along it
  Lists<int> m_facesAt;                         // each point
  std::vector<char> m_isDone;                   // edges where both bodies meet
  std::vector<std::pair<int, Segment>> m_cuts;  // of which face
  // Of each near face:
  Areas m_areas;
  Lists<EdgeUse> m_uses;
  Lists<int> m_on;  // points on it
  // Kept only to allocate less:
  std::vector<int> m_found;
  std::vector<std::pair<double, int>> m_row;
};

}  // namespace

Contact FindContact(const Body& first, const Body& second, double tolerance) {
  return Search(first, second, tolerance).Run();
}

}  // namespace modeler
