// The near faces are sorted into groups. The faces of a group lie in one plane and have the same origin,
// which is the face that they come from (Loop.h). In each group, the sides that stay are joined into loops,
// and each hole is given to the outer loop around it.
#include "Join.h"

#include <algorithm>
#include <bit>

namespace modeler {

namespace {

// Faces near the contact that come from the same face, lie in one plane and look the same way. Regions of
// these faces that touch may become one.
struct FaceGroup {
  PlaneRef plane;
  View view;
  int first;    // the first near face in it
  int earlier;  // the group before it at the same place of the hash table, or -1
};

// A loop of the result. Each piece of a group becomes a face, with one outer loop and maybe holes.
struct PieceLoop {
  LoopRef loop;
  int side;       // one of its sides; -1 for a loop far from the contact
  int piece = 0;  // of a hole: the index of the outer loop around it
};

class Joiner {
 public:
  Joiner(const Contact& contact, const Regions& regions, const Choice& choice, double tolerance)
      : m_contact(contact),
        m_regions(regions),
        m_choice(choice),
        m_tolerance(tolerance),
        m_regionSets(regions.places.size()),
        m_placeInLoop(contact.points.size(), -1) {}

  Loops Run() {
    FindGroups();
    TakeSides();
    DropSeams();
    FindLoops();
    // JoinLoopsOfFaces finds out which loops bound the same face. Then DropSeams can remove edges between the
    // regions of these loops. The sides that are left make other loops, for which the same is done again.
    while (JoinLoopsOfFaces() && DropSeams()) FindLoops();
    PairAndCheck();
    StraightenEdges();
    SortLoops();
    Loops joinedLoops;
    for (int group = 0; group < static_cast<int>(m_groups.size()); ++group) {
      FindPieces(group);
      for (const std::vector<PieceLoop>* loops : {&m_outerLoops, &m_holes})
        for (const PieceLoop& loop : *loops) joinedLoops.push_back(loop.loop);
    }
    return joinedLoops;
  }

 private:
  const Vector& At(int point) const { return m_contact.points[point]; }
  bool IsTurned(int face) const { return m_choice.turnsSecond && m_contact.faces[face].body == 1; }

  void FindGroups() {
    // A hash table of groups. Each place has the last group that belongs there.
    std::vector<int> lastGroups(std::bit_ceil(m_contact.faces.size()), -1);
    for (int face = 0; face < static_cast<int>(m_contact.faces.size()); ++face) {
      // The last four bits of an address are the same for all.
      const std::size_t hash =
          reinterpret_cast<std::uintptr_t>(m_contact.faces[face].face->origin.get()) / 16;
      int& place = lastGroups[(hash ^ hash / lastGroups.size()) & (lastGroups.size() - 1)];
      int group = place;
      while (group >= 0 && !BelongsTo(face, m_groups[group])) group = m_groups[group].earlier;
      if (group < 0) {
        group = static_cast<int>(m_groups.size());
        AddGroup(face, std::exchange(place, group));
      }
      m_groupOf.push_back(group);
    }
    m_membersOf =
        SortIntoLists(m_groups.size(), m_groupOf.size(), [this](int face) { return m_groupOf[face]; });
  }

  // Whether the face has the group's origin and plane, and looks the same way in the result.
  bool BelongsTo(int face, const FaceGroup& group) const {
    const Face &ownFace = *m_contact.faces[face].face, &groupFace = *m_contact.faces[group.first].face;
    return ownFace.origin == groupFace.origin &&
           Dot(ownFace.normal, group.plane->normal) * (IsTurned(face) ? -1 : 1) > 0 &&
           SamePlane(ownFace, groupFace, m_contact.contactBox, m_tolerance);
  }

  void AddGroup(int face, int earlierGroup) {
    PlaneRef plane = m_contact.faces[face].face->loops.front()->plane;
    if (IsTurned(face)) plane = std::make_shared<Plane>(Plane{-plane->normal, -plane->offset, plane->origin});
    m_groups.push_back({plane, ViewAgainst(plane->normal), face, earlierGroup});
    m_normals.push_back(plane->normal);
  }

  // Takes the sides of the regions that stay. Those of turned faces run the other way.
  void TakeSides() {
    for (std::size_t i = 0; i < m_regions.sides.size(); ++i) {
      const Side& side = m_regions.sides[i];
      const int region = m_regions.region[i];
      if (!Keeps(region)) continue;
      const bool isTurned = IsTurned(side.face);
      m_sides.push_back(
          {isTurned ? side.to : side.from, isTurned ? side.from : side.to, m_groupOf[side.face], side.edge});
      m_region.push_back(region);
      m_sourceLoop.push_back(m_regions.loop[i]);
    }
  }

  bool Keeps(int region) const {
    const int body = m_contact.faces[m_regions.faces[region]].body;
    return m_choice.keeps[body][static_cast<int>(m_regions.places[region])];
  }

  // Removes the edges between regions that become one. Tells whether there were any.
  bool DropSeams() {
    PairSides(m_sides, m_contact.edges, m_contact.points, m_normals);
    for (std::size_t i = 0; i < m_sides.size(); ++i) {
      const int partner = m_sides[i].partner;
      // Neighbouring regions of one group become one region. The `face` of a side is its group here.
      if (partner >= 0 && m_sides[partner].face == m_sides[i].face)
        m_regionSets.Join(m_region[i], m_region[partner]);
    }
    m_isSeam.assign(m_sides.size(), false);
    std::vector<char> isDropped(m_sides.size());
    const Lists<int> byEdge = SidesByEdge(m_sides, m_contact.edges);
    for (int edge = 0; edge < m_contact.edges; ++edge) {
      const std::span<const int> sidesAtEdge = byEdge[edge];
      for (auto i = sidesAtEdge.begin(); i != sidesAtEdge.end(); ++i)
        for (auto j = i + 1; j != sidesAtEdge.end(); ++j) {
          if (isDropped[*i] || isDropped[*j] || !AreOpposite(m_sides[*i], m_sides[*j])) continue;
          // Regions that stay apart keep the edge between them, as a seam.
          const bool growTogether = m_regionSets.Of(m_region[*i]) == m_regionSets.Of(m_region[*j]);
          (growTogether ? isDropped : m_isSeam)[*i] = true;
          (growTogether ? isDropped : m_isSeam)[*j] = true;
        }
    }
    return DropSides(isDropped);
  }

  // Whether two sides of one edge belong to the same group and run in opposite directions.
  static bool AreOpposite(const Side& a, const Side& b) { return a.face == b.face && a.from == b.to; }

  // Removes the marked sides from all lists. Tells whether there were any.
  bool DropSides(const std::vector<char>& isDropped) {
    std::size_t keptCount = 0;
    for (std::size_t i = 0; i < m_sides.size(); ++i) {
      if (isDropped[i]) continue;
      m_sides[keptCount] = m_sides[i];
      m_region[keptCount] = m_region[i];
      m_sourceLoop[keptCount] = m_sourceLoop[i];
      m_isSeam[keptCount++] = m_isSeam[i];
    }
    const bool hasDropped = keptCount < m_sides.size();
    m_sides.resize(keptCount);
    m_region.resize(keptCount);
    m_sourceLoop.resize(keptCount);
    m_isSeam.resize(keptCount);
    return hasDropped;
  }

  // Joins the regions along the outer border of a face with those along its holes. They belong to one face,
  // though no edge joins them. Only groups with a seam need this. A seam is an edge between two regions that
  // are still apart; once they are joined, DropSeams can remove it. Tells whether there are any seams.
  bool JoinLoopsOfFaces() {
    std::vector<char> hasSeams(m_groups.size());  // a side's `face` is its group
    for (std::size_t i = 0; i < m_sides.size(); ++i)
      if (m_isSeam[i]) hasSeams[m_sides[i].face] = true;
    if (std::count(hasSeams.begin(), hasSeams.end(), true) == 0) return false;
    SortLoops();
    for (int group = 0; group < static_cast<int>(m_groups.size()); ++group) {
      if (!hasSeams[group]) continue;
      FindPieces(group);
      for (std::size_t piece = 0; piece < m_outerLoops.size(); ++piece) {
        int region = -1;
        ForEachLoop(piece, [&](const PieceLoop& loop) {
          if (loop.side < 0) return;
          if (region < 0) region = m_region[loop.side];
          ForEachSide(loop.side, [&](int side) { m_regionSets.Join(region, m_region[side]); });
        });
      }
    }
    return true;
  }

  // Joins the sides of each group into loops. The `face` of a side is its group here.
  void FindLoops() {
    for (Side& side : m_sides) side.next = side.previous = -1;
    const Lists<int> sidesOf =
        SortIntoLists(m_groups.size(), m_sides.size(), [this](int side) { return m_sides[side].face; });
    SideLinker linker(m_sides, m_contact.points);
    for (std::size_t group = 0; group < m_groups.size(); ++group)
      linker.Link(sidesOf[group], m_groups[group].view);
    m_isTouched.assign(m_contact.points.size(), false);
    std::vector<char> isSeen(m_sides.size());
    for (int side = 0; side < static_cast<int>(m_sides.size()); ++side)
      if (!isSeen[side]) SplitAtRepeatedPoints(side, isSeen);
  }

  // A loop that comes through a point twice becomes two loops that touch there.
  void SplitAtRepeatedPoints(int first, std::vector<char>& isSeen) {
    std::vector<int>& openLoop = m_openLoop;
    const auto closeLoop = [&](std::size_t start) {
      Link(openLoop.back(), openLoop[start]);
      for (std::size_t i = start; i < openLoop.size(); ++i) m_placeInLoop[m_sides[openLoop[i]].from] = -1;
      openLoop.resize(start);
    };
    for (int side = first; !isSeen[side];) {
      const int nextSide = m_sides[side].next;
      isSeen[side] = true;
      int& placeInLoop = m_placeInLoop[m_sides[side].from];
      // The sides since the last visit to this point make a loop of their own.
      if (placeInLoop >= 0) {
        m_isTouched[m_sides[side].from] = true;
        closeLoop(placeInLoop);
      }
      if (!openLoop.empty()) Link(openLoop.back(), side);
      placeInLoop = static_cast<int>(openLoop.size());
      openLoop.push_back(side);
      side = nextSide;
    }
    while (!openLoop.empty()) closeLoop(0);
  }

  void Link(int side, int next) {
    m_sides[side].next = next;
    m_sides[next].previous = side;
  }

  // Finds the partner of each side. In the contact box, all faces around an edge are known, so every side
  // there must have one.
  void PairAndCheck() {
    PairSides(m_sides, m_contact.edges, m_contact.points, m_normals);
    for (const Side& side : m_sides) {
      if (side.partner >= 0) continue;
      if (Touch(m_contact.contactBox, BoxOf(At(side.from), At(side.to)))) throw Unclear();
    }
  }

  // Removes points in the middle of straight edges, where only two faces meet. Some have to stay, such as
  // points where loops of a face touch.
  void StraightenEdges() {
    for (int sideOut = 0; sideOut < static_cast<int>(m_sides.size()); ++sideOut) {
      // This is about the point where `sideIn` ends and `sideOut` begins. Without `sideIn`, `sideOut` has
      // left its loop already. Points outside the contact box stay, as faces that aren't looked at may need
      // them.
      const int sideIn = m_sides[sideOut].previous;
      if (sideIn < 0 || !m_contact.isInContactBox[m_sides[sideOut].from] ||
          m_isTouched[m_sides[sideOut].from])
        continue;
      // The two sides of the neighbour run back through the point.
      const int backSideIn = m_sides[sideOut].partner, backSideOut = m_sides[sideIn].partner;
      if (backSideIn < 0 || backSideOut < 0 || m_sides[backSideIn].next != backSideOut) continue;
      // Both sides of a seam need the same points: a later operation may join its faces, and has to remove
      // the seam then.
      if (m_isSeam[sideIn] || m_isSeam[sideOut] || m_isSeam[backSideIn] || m_isSeam[backSideOut]) continue;
      const int pointBefore = m_sides[sideIn].from, pointAfter = m_sides[sideOut].to;
      // A loop has to keep three sides.
      if (pointBefore == pointAfter || m_sides[sideIn].previous == m_sides[sideOut].next) continue;
      if (m_sides[backSideIn].previous == m_sides[backSideOut].next) continue;
      if (DistanceToSegment(At(m_sides[sideOut].from), At(pointBefore), At(pointAfter)) > m_tolerance)
        continue;
      ExtendSide(sideIn, sideOut);
      ExtendSide(backSideIn, backSideOut);
      m_sides[sideIn].partner = backSideIn;
      m_sides[backSideIn].partner = sideIn;
    }
  }

  // Lets the side run on to the end of the next one, which leaves the loop.
  void ExtendSide(int side, int nextSide) {
    m_sides[side].to = m_sides[nextSide].to;
    Link(side, m_sides[nextSide].next);
    m_sides[nextSide].next = m_sides[nextSide].previous = -1;
  }

  // -- From loops to faces

  // Finds one side of each loop, and the loops of each group.
  void SortLoops() {
    m_loopStarts.clear();
    std::vector<char> isSeen(m_sides.size());
    for (int first = 0; first < static_cast<int>(m_sides.size()); ++first) {
      if (isSeen[first] || m_sides[first].next < 0) continue;
      m_loopStarts.push_back(first);
      for (int side = first; !isSeen[side]; side = m_sides[side].next) isSeen[side] = true;
    }
    m_loopsOf = SortIntoLists(m_groups.size(), m_loopStarts.size(),
                              [this](int loop) { return m_sides[m_loopStarts[loop]].face; });
  }

  // Gathers the outer loop of each piece of the group, and the holes.
  void FindPieces(int group) {
    m_outerLoops.clear();
    m_holes.clear();
    for (const int face : m_membersOf[group]) TakeFarLoops(face);
    for (const int loop : m_loopsOf[group]) TakeNewLoop(m_loopStarts[loop], m_groups[group].plane);
    FindOuterLoops(m_groups[group].view);
    if (!m_holes.empty())
      m_holesOf = SortIntoLists(m_outerLoops.size(), m_holes.size(),
                                [this](int hole) { return m_holes[hole].piece; });
  }

  std::span<const int> HolesOf(std::size_t piece) const {
    return m_holes.empty() ? std::span<const int>() : m_holesOf[piece];
  }

  template <class Visit>
  void ForEachLoop(std::size_t piece, Visit visit) const {
    visit(m_outerLoops[piece]);
    for (const int hole : HolesOf(piece)) visit(m_holes[hole]);
  }

  // Visits all sides of the loop that begins with this one.
  template <class Visit>
  void ForEachSide(int first, Visit visit) const {
    int side = first;
    do {
      visit(side);
      side = m_sides[side].next;
    } while (side != first);
  }

  // Takes the loops of the face that don't come near the other body. They lie outside it, so they stay if the
  // operation keeps what lies outside.
  void TakeFarLoops(int face) {
    const NearFace& nearFace = m_contact.faces[face];
    if (!m_choice.KeepsOutside(nearFace.body)) return;
    for (const int loop : m_contact.farLoops[face])
      // A face begins with its outer loop.
      (loop == 0 ? m_outerLoops : m_holes).push_back({nearFace.face->loops[loop], -1});
  }

  // Adds the loop that begins with this side. If it has the same points as the old loop that it comes from,
  // the old loop is used again.
  void TakeNewLoop(int first, const PlaneRef& plane) {
    std::vector<Vector> points;
    points.reserve(8);
    ForEachSide(first, [&](int side) { points.push_back(At(m_sides[side].from)); });
    LoopRef loop = MakeLoop(std::move(points), plane);
    if (m_sourceLoop[first] >= 0) {
      const NearFace& nearFace = m_contact.faces[m_regions.faces[m_region[first]]];
      const LoopRef& source = nearFace.face->loops[m_sourceLoop[first]];
      if (source->points == loop->points) loop = source;
    }
    (loop->moments.area > 0 ? m_outerLoops : m_holes).push_back({loop, first});
  }

  // Finds the smallest loop around each hole.
  void FindOuterLoops(const View& view) {
    if (m_outerLoops.size() == 1) return CheckHoles(view);
    if (m_holes.empty()) return;
    Box wholeBox;
    for (const PieceLoop& loop : m_outerLoops) wholeBox.Add(loop.loop->box);
    const BoxIndex outerLoops(wholeBox, static_cast<int>(m_outerLoops.size()),
                              [this](int piece) { return m_outerLoops[piece].loop->box; });
    for (PieceLoop& hole : m_holes) {
      double leastArea = std::numeric_limits<double>::infinity();
      outerLoops.ForEach(Grown(hole.loop->box, Flatness), [&](int piece) {
        const Loop& loop = *m_outerLoops[piece].loop;
        if (loop.moments.area >= leastArea || !Surrounds(loop, view, *hole.loop)) return;
        leastArea = loop.moments.area;
        hole.piece = piece;
      });
      if (std::isinf(leastArea)) throw Unclear();
    }
  }

  // Throws when a hole lies outside the only outer loop: then a region was misjudged.
  void CheckHoles(const View& view) const {
    const PieceLoop& outerLoop = m_outerLoops.front();
    for (const PieceLoop& hole : m_holes) {
      // Loops far from the contact are as they were, so they still fit.
      const bool isFar = outerLoop.side < 0 && hole.side < 0;
      if (!isFar && !Surrounds(*outerLoop.loop, view, *hole.loop)) throw Unclear();
    }
  }

  const Contact& m_contact;
  const Regions& m_regions;
  const Choice& m_choice;
  double m_tolerance;
  std::vector<FaceGroup> m_groups;
  std::vector<int> m_groupOf;     // the group of each near face
  Lists<int> m_membersOf;         // near faces of each group
  std::vector<Vector> m_normals;  // of each group
  std::vector<Side> m_sides;      // their `face` is the number of a group
  std::vector<int> m_region;      // of each side
  std::vector<int> m_sourceLoop;  // for each side: the old loop that it comes from, or -1 for a cut
  std::vector<char> m_isTouched;  // for each point: loops of one face touch there
  std::vector<char> m_isSeam;     // for each side: it runs along an edge between regions that stay apart
  Sets m_regionSets;              // regions that become one
  std::vector<int> m_loopStarts;  // one side of each loop
  Lists<int> m_loopsOf;           // loops of each group

  // The pieces of one group:
  std::vector<PieceLoop> m_outerLoops, m_holes;
  Lists<int> m_holesOf;  // the holes in each outer loop, if there are any holes

  // Kept only to save allocations:
  std::vector<int> m_placeInLoop;  // for each point: index in m_openLoop of the side that begins there, or -1
  std::vector<int> m_openLoop;     // sides of the loop that SplitAtRepeatedPoints follows
};

}  // namespace

Loops JoinRegions(const Contact& contact, const Regions& regions, const Choice& choice, double tolerance) {
  return Joiner(contact, regions, choice, tolerance).Run();
}

}  // namespace modeler
