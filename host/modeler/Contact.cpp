// Finds where two bodies meet, in three steps. The first makes all points, the second splits the edges at
// them, and the third cuts the faces between them.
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

bool SamePlane(const Face& a, const Face& b, const Box& box, double tolerance) {
  // How far the planes part between the middle of the box and its corners.
  const double tilt = Length(Cross(a.normal, b.normal)) * Length(box.high - box.low) / 2;
  if (tilt > tolerance) return false;
  const Vector middle = (box.low + box.high) / 2;
  const Vector pointOnA = middle - a.normal * Height(a, middle);
  return std::abs(Height(b, pointOnA)) + tilt <= tolerance;
}

bool Coplanar(const Face& a, const Face& b, double tolerance) {
  return SamePlane(a, b, Common(Grown(a.box, tolerance), Grown(b.box, tolerance)), tolerance);
}

// ---- The search

namespace {

struct NearEdge {
  int from, to;  // numbers of its points, the lower one first
  int body;
};

// A piece of an edge. It ends at `point`, and begins where the piece before ends.
struct EdgePiece {
  int point;
  int edge;  // its number, as in Segment::edge
};

// How a loop of a face runs along an edge.
struct EdgeUse {
  int edge;
  bool forward;
  int loop;
};

class ContactFinder {
 public:
  ContactFinder(const Body& first, const Body& second, double tolerance)
      : m_bodies{&first, &second}, m_tolerance(tolerance), m_points(tolerance) {
    // The margin makes the contact box hold what only almost touches, too.
    const double margin = std::max(4 * tolerance, 1.2 * Almost);
    m_contact.contactBox = Grown(Common(first.loops.GetBox(), second.loops.GetBox()), margin);
  }

  Contact Run() {
    for (int body = 0; body < 2; ++body) GatherFaces(body);
    m_facesByBox.emplace(ContactBox(), static_cast<int>(Faces().size()), [this](int face) {
      return Grown(Faces()[face].face->box, std::max(m_tolerance, Almost));
    });
    AddCrossings();
    // No points are added from here on.
    m_contact.points = m_points.Points();
    IndexPoints();
    SplitEdges();
    FindBorders();
    FindPointsOnFaces();
    CutFaces();
    m_contact.edges = m_segmentNumbers.Count();
    m_contact.isRough |= m_points.Farthest() > Exactly;  // different points became one
    return std::move(m_contact);
  }

 private:
  const Vector& At(int point) const { return m_points.Points()[point]; }
  const Box& ContactBox() const { return m_contact.contactBox; }
  const std::vector<NearFace>& Faces() const { return m_contact.faces; }

  // -- Step 1: corners and crossings become points

  // Gathers the faces of a body that may reach into the contact box. If a loop of theirs has an edge there,
  // all edges of this loop are gathered, too.
  void GatherFaces(int body) {
    for (const FaceRef& face : FacesIn(m_bodies[body]->loops, ContactBox())) {
      const View view = ViewAgainst(face->normal);
      std::vector<const Loop*> loops;
      for (int i = 0; i < static_cast<int>(face->loops.size()); ++i) {
        const Loop& loop = *face->loops[i];
        loops.push_back(&loop);
        if (HasEdgeInContactBox(loop))
          GatherEdges(loop, body, i);
        else
          m_contact.farLoops.Add(i);
      }
      m_contact.faces.push_back({body, face, view});
      m_contact.farLoops.Close();
      m_edgeUses.Close();
      m_areas.Add(loops, view);
    }
  }

  bool HasEdgeInContactBox(const Loop& loop) const {
    const Vector* a = &loop.points.back();
    for (const Vector& b : loop.points) {
      if (Touch(ContactBox(), BoxOf(*a, b))) return true;
      a = &b;
    }
    return false;
  }

  void GatherEdges(const Loop& loop, int body, int loopNumber) {
    int from = NumberPoint(loop.points.back());
    for (const Vector& point : loop.points) {
      const int to = NumberPoint(point);
      // An edge whose ends became one point is gone.
      if (from != to) m_edgeUses.Add({FindOrAddEdge(from, to, body), from < to, loopNumber});
      from = to;
    }
  }

  // Returns the number of the point. A point outside the contact box keeps its exact place, as it may also
  // belong to faces that aren't looked at.
  int NumberPoint(const Vector& point) {
    const int knownNumber = m_points.Find(point);
    if (knownNumber >= 0) return knownNumber;
    const bool isInContactBox = Holds(ContactBox(), point);
    const int number = isInContactBox ? m_points.NumberNear(point) : m_points.NumberExact(point);
    // Only a new point has no value in this list yet.
    if (number == static_cast<int>(m_contact.isInContactBox.size()))
      m_contact.isInContactBox.push_back(isInContactBox);
    return number;
  }

  // Returns the index of the edge in m_edges. Edges of different bodies stay apart, even between the same
  // points.
  int FindOrAddEdge(int a, int b, int body) {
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
      if (Touch(ContactBox(), BoxAround(m_edges[i]))) m_nearEdges.push_back(i);
    const BoxIndex edges(ContactBox(), static_cast<int>(m_nearEdges.size()),
                         [this](int i) { return BoxAround(m_edges[m_nearEdges[i]]); });
    for (int i = 0; i < static_cast<int>(m_nearEdges.size()); ++i) {
      const NearEdge edge = m_edges[m_nearEdges[i]];
      const Box box = BoxAround(edge);
      m_facesByBox->ForEach(box, [&](int face) {
        if (Faces()[face].body != edge.body) AddCrossing(edge, face);
      });
      // Lumps of one body may touch, so edges of the same body can cross, too.
      edges.ForEach(box, [&](int other) {
        if (other < i) AddCrossing(edge, m_edges[m_nearEdges[other]]);
      });
    }
  }

  // Makes a point where the edge goes through the face, unless there is one already. An end that lies on the
  // face is a point anyway.
  void AddCrossing(const NearEdge& edge, int faceNumber) {
    const Face& face = *Faces()[faceNumber].face;
    const Vector a = At(edge.from), b = At(edge.to);
    const double heightOfA = Height(face, a), heightOfB = Height(face, b);
    NoteDistance(heightOfA);
    NoteDistance(heightOfB);
    if (std::min(std::abs(heightOfA), std::abs(heightOfB)) <= m_tolerance ||
        (heightOfA > 0) == (heightOfB > 0))
      return;
    const Vector point = a + (b - a) * (heightOfA / (heightOfA - heightOfB));
    if (m_areas.Holds(faceNumber, point) && Holds(ContactBox(), point)) m_points.NumberNear(point);
  }

  // Makes the contact rough when something almost touches at this distance.
  void NoteDistance(double distance) {
    distance = std::abs(distance);
    m_contact.isRough |= distance > Exactly && distance < Almost;
  }

  // Makes a point where two edges meet, unless they share an end.
  void AddCrossing(const NearEdge& edge, const NearEdge& other) {
    if (edge.from == other.from || edge.from == other.to || edge.to == other.from || edge.to == other.to)
      return;
    const Vector p = At(edge.from), u = At(edge.to) - p, q = At(other.from), v = At(other.to) - q, w = p - q;
    const double uu = Dot(u, u), uv = Dot(u, v), vv = Dot(v, v), uw = Dot(u, w), vw = Dot(v, w);
    const double determinant = uu * vv - uv * uv;
    if (determinant <= 1e-18 * uu * vv) return;  // the edges are parallel: their ends are points already
    // The lines through both edges are nearest to each other at p + u * s and q + v * t.
    const double s = (uv * vw - vv * uw) / determinant, t = (uu * vw - uv * uw) / determinant;
    if (s < 0 || s > 1 || t < 0 || t > 1) return;
    const Vector point = p + u * s;
    const double distance = Distance(point, q + v * t);
    NoteDistance(distance);
    if (distance <= m_tolerance && Holds(ContactBox(), point)) m_points.NumberNear(point);
  }

  // -- Step 2: which points lie on what

  void IndexPoints() {
    // The points that have no value in this list yet are crossings, which all lie in the contact box.
    m_contact.isInContactBox.resize(m_points.Points().size(), true);
    for (int i = 0; i < static_cast<int>(m_points.Points().size()); ++i)
      if (m_contact.isInContactBox[i]) m_nearPoints.push_back(i);
    m_pointsByBox.emplace(ContactBox(), static_cast<int>(m_nearPoints.size()), [this](int i) {
      const Vector& point = At(m_nearPoints[i]);
      return Box{point, point};
    });
  }

  template <class Visit>
  void ForEachPointIn(const Box& box, Visit visit) const {
    m_pointsByBox->ForEach(box, [&](int i) { visit(m_nearPoints[i]); });
  }

  // Splits the edges at the points of the contact box that lie on them.
  void SplitEdges() {
    auto nextNearEdge = m_nearEdges.begin();
    std::vector<std::pair<double, int>> splits;  // how far along the edge, and the number of the point
    for (int i = 0; i < static_cast<int>(m_edges.size()); ++i) {
      splits.clear();
      if (nextNearEdge != m_nearEdges.end() && *nextNearEdge == i) {
        FindSplits(m_edges[i], splits);
        ++nextNearEdge;
      }
      int from = m_edges[i].from;
      splits.emplace_back(1, m_edges[i].to);
      for (const auto& [part, point] : splits) {
        m_edgePieces.Add({point, m_segmentNumbers.Of(from, point)});
        from = point;
      }
      m_edgePieces.Close();
    }
  }

  // Finds the points on the edge between its ends, in their order along it.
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

  // Lists the segments of each near face's border.
  void FindBorders() {
    std::vector<int> lastFace(m_segmentNumbers.Count(), -1);  // the last face with a border along each edge
    std::vector<Segment> border;
    for (int face = 0; face < static_cast<int>(Faces().size()); ++face) {
      border.clear();
      for (const EdgeUse& use : m_edgeUses[face]) AppendPieces(use, border);
      bool runsBack = false;  // the border comes twice along an edge
      for (const Segment& segment : border) runsBack |= std::exchange(lastFace[segment.edge], face) == face;
      if (runsBack) DropThereAndBack(border);
      for (const Segment& segment : border) m_contact.border.Add(segment);
      m_contact.border.Close();
    }
    m_facesAtEdge =
        InvertLists(m_contact.border, m_segmentNumbers.Count(), [](const Segment& s) { return s.edge; });
  }

  // Adds the pieces of an edge to the border, each in the direction in which the loop runs along it.
  void AppendPieces(const EdgeUse& use, std::vector<Segment>& border) const {
    int from = m_edges[use.edge].from;
    for (const EdgePiece& piece : m_edgePieces[use.edge]) {
      border.push_back(use.forward ? Segment{from, piece.point, piece.edge, use.loop}
                                   : Segment{piece.point, from, piece.edge, use.loop});
      from = piece.point;
    }
  }

  // Removes edges along which the border runs there and back, as it does where the face is thinner than the
  // tolerance.
  static void DropThereAndBack(std::vector<Segment>& border) {
    std::vector<int> edges;
    for (const Segment& segment : border) edges.push_back(segment.edge);
    std::sort(edges.begin(), edges.end());
    std::erase_if(border, [&](const Segment& segment) {
      const auto [begin, end] = std::equal_range(edges.begin(), edges.end(), segment.edge);
      return end - begin > 1;
    });
  }

  // Lists the points of the contact box that lie on each near face: first those of its border, then those
  // inside.
  void FindPointsOnFaces() {
    std::vector<int> lastFace(m_points.Points().size(), -1);  // the last face with a border at each point
    for (int face = 0; face < static_cast<int>(Faces().size()); ++face) {
      const Face& nearFace = *Faces()[face].face;
      for (const Segment& segment : m_contact.border[face])
        for (const int point : {segment.from, segment.to})
          if (std::exchange(lastFace[point], face) != face && m_contact.isInContactBox[point])
            m_pointsOn.Add(point);
      ForEachPointIn(Grown(nearFace.box, m_tolerance), [&](int point) {
        if (lastFace[point] == face) return;
        const double height = Height(nearFace, At(point));
        NoteDistance(height);
        if (std::abs(height) > m_tolerance) return;
        if (m_areas.Holds(face, At(point))) m_pointsOn.Add(point);
      });
      m_pointsOn.Close();
    }
    m_facesAt = InvertLists(m_pointsOn, m_points.Points().size(), [](int point) { return point; });
  }

  // -- Step 3: cuts

  void CutFaces() {
    for (int face = 0; face < static_cast<int>(Faces().size()); ++face)
      for (const Segment& segment : m_contact.border[face]) CutAlongBorder(segment);
    // The first body's faces come first. Each is compared with the second body's faces near it.
    for (int a = 0; a < static_cast<int>(Faces().size()) && Faces()[a].body == 0; ++a)
      m_facesByBox->ForEach(Faces()[a].face->box, [&](int b) {
        if (Faces()[b].body == 1) CutAlongCrossing(a, b);
      });
    SortCuts();
  }

  // The segment is a piece of a border, and may run through the inside of other faces. Cuts them along it.
  void CutAlongBorder(const Segment& segment) {
    if (std::exchange(AreCutsMade(segment.edge), true)) return;
    FindFacesAt(segment);
    // A cut is needed only where faces of both bodies meet.
    const auto isOfFirst = [&](int face) { return Faces()[face].body == 0; };
    if (std::any_of(m_facesFound.begin(), m_facesFound.end(), isOfFirst) &&
        !std::all_of(m_facesFound.begin(), m_facesFound.end(), isOfFirst))
      CutFoundFaces(segment);
  }

  // Cuts two faces along the line where they go through each other. The points that lie on both stand in a
  // row along this line.
  void CutAlongCrossing(int a, int b) {
    const bool aHasFewer = m_pointsOn[a].size() < m_pointsOn[b].size();
    const int faceWithFewerPoints = aHasFewer ? a : b, otherFace = aHasFewer ? b : a;
    const Vector lineDirection = Cross(Faces()[a].face->normal, Faces()[b].face->normal);
    m_pointsInRow.clear();
    for (const int point : m_pointsOn[faceWithFewerPoints])
      if (Has(m_facesAt[point], otherFace)) m_pointsInRow.emplace_back(Dot(lineDirection, At(point)), point);
    // Faces in one plane have no such line: CutAlongBorder has cut them along each other's borders.
    if (m_pointsInRow.size() < 2 || Coplanar(*Faces()[a].face, *Faces()[b].face, m_tolerance)) return;
    std::sort(m_pointsInRow.begin(), m_pointsInRow.end());
    for (std::size_t i = 1; i < m_pointsInRow.size(); ++i) {
      const int from = m_pointsInRow[i - 1].second, to = m_pointsInRow[i].second;
      const Segment segment{from, to, m_segmentNumbers.Of(from, to)};
      if (AreCutsMade(segment.edge)) continue;
      FindFacesAt(segment);
      // Between two points in the row, one of the faces may have a gap.
      if (!Has(m_facesFound, a) || !Has(m_facesFound, b)) continue;
      CutFoundFaces(segment);
      AreCutsMade(segment.edge) = true;
    }
  }

  // Returns the mark that tells whether the cuts along this edge are made; callers also set it. Cutting adds
  // further edges, so the list of marks is made longer when it has no mark for this edge yet.
  char& AreCutsMade(int edge) {
    if (edge >= static_cast<int>(m_areCutsMade.size())) m_areCutsMade.resize(2 * edge + 1);
    return m_areCutsMade[edge];
  }

  // Finds the faces of both bodies on which the segment lies, inside them or on their border.
  void FindFacesAt(const Segment& segment) {
    m_facesFound.clear();
    for (const int face : m_facesAt[segment.from])
      if (Has(m_facesAt[segment.to], face) && Covers(face, segment)) m_facesFound.push_back(face);
  }

  void CutFoundFaces(const Segment& segment) {
    for (const int face : m_facesFound)
      if (!IsBorder(face, segment)) m_cuts.push_back({face, {segment.from, segment.to, segment.edge}});
  }

  void SortCuts() {
    const Lists<int> cutsOf =
        SortIntoLists(Faces().size(), m_cuts.size(), [this](int cut) { return m_cuts[cut].first; });
    for (std::size_t face = 0; face < Faces().size(); ++face) {
      for (const int cut : cutsOf[face]) m_contact.cuts.Add(m_cuts[cut].second);
      m_contact.cuts.Close();
    }
  }

  static bool Has(std::span<const int> numbers, int number) {
    return std::find(numbers.begin(), numbers.end(), number) != numbers.end();
  }
  // Whether the face has a border along this segment. Edges that got their number after FindBorders have only
  // cuts along them.
  bool IsBorder(int face, const Segment& segment) const {
    return segment.edge < static_cast<int>(m_facesAtEdge.Count()) && Has(m_facesAtEdge[segment.edge], face);
  }
  // Whether the segment lies on the face, when both of its ends do. No border crosses it between them, as
  // there would be another point at the crossing. So the middle of the segment decides.
  bool Covers(int face, const Segment& segment) const {
    return IsBorder(face, segment) || m_areas.Holds(face, (At(segment.from) + At(segment.to)) / 2);
  }

  const Body* m_bodies[2];
  double m_tolerance;
  PointNumbers m_points;
  Contact m_contact;
  std::vector<NearEdge> m_edges;
  EdgeNumbers m_edgeNumbers[2];   // for each body
  std::vector<int> m_edgesOf[2];  // for each of these numbers, the index in m_edges
  std::vector<int> m_nearEdges;   // edges that may reach into the contact box
  std::vector<int> m_nearPoints;  // points in the contact box
  std::optional<BoxIndex> m_facesByBox, m_pointsByBox;
  Lists<EdgePiece> m_edgePieces;                // for each of m_edges
  EdgeNumbers m_segmentNumbers;                 // numbers for Segment::edge
  Lists<int> m_facesAtEdge;                     // faces with a border along each of these edges
  Lists<int> m_facesAt;                         // faces on which each point lies
  std::vector<char> m_areCutsMade;              // for each Segment::edge: whether its cuts are made
  std::vector<std::pair<int, Segment>> m_cuts;  // each with the number of its face
  // For each near face:
  Areas m_areas;
  Lists<EdgeUse> m_edgeUses;
  Lists<int> m_pointsOn;  // points on the face
  // Kept to save allocations, and filled anew each time:
  std::vector<int> m_facesFound;
  std::vector<std::pair<double, int>> m_pointsInRow;
};

}  // namespace

Contact FindContact(const Body& first, const Body& second, double tolerance) {
  return ContactFinder(first, second, tolerance).Run();
}

}  // namespace modeler
