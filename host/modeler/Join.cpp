#include "Join.h"

#include <algorithm>
#include <bit>

namespace modeler {

namespace {

// Near faces of one origin in one plane, looking the same way: their pieces may grow together.
struct Group {
  PlaneRef plane;
  View view;
  int first;    // near face
  int earlier;  // group at the same place of the table, else -1
};

struct PieceLoop {
  LoopRef loop;
  int side;  // one of its sides; -1 when it is a far loop
  int piece = 0;
};

class Joiner {
 public:
  Joiner(const Contact& contact, const Regions& regions, const Choice& choice, double tolerance)
      : m_contact(contact),
        m_regions(regions),
        m_choice(choice),
        m_tolerance(tolerance),
        m_sets(regions.places.size()),
        m_visit(contact.points.size(), -1) {}

  Loops Run() {
    FindGroups();
    TakeSides();
    DropSeams();
    FindLoops();
    while (JoinLoopsOfFaces() && DropSeams()) FindLoops();
    PairAndCheck();
    Straighten();
    SortLoops();
    Loops joined;
    for (int group = 0; group < static_cast<int>(m_groups.size()); ++group) {
      FindPieces(group);
      for (const std::vector<PieceLoop>* loops : {&m_outer, &m_holes})
        for (const PieceLoop& loop : *loops) joined.push_back(loop.loop);
    }
    return joined;
  }

 private:
  const Vector& At(int point) const { return m_contact.points[point]; }
  bool IsTurned(int face) const { return m_choice.turnsSecond && m_contact.faces[face].body == 1; }

  void FindGroups() {
    std::vector<int> last(std::bit_ceil(m_contact.faces.size()), -1);  // group of each place in a table
    for (int face = 0; face < static_cast<int>(m_contact.faces.size()); ++face) {
      const std::size_t hash =
          reinterpret_cast<std::uintptr_t>(m_contact.faces[face].face->origin.get()) / 16;
      int& place = last[(hash ^ hash / last.size()) & (last.size() - 1)];
      int group = place;
      while (group >= 0 && !BelongsTo(face, m_groups[group])) group = m_groups[group].earlier;
      if (group < 0) {
        group = static_cast<int>(m_groups.size());
        AddGroup(face, std::exchange(place, group));
      }
      m_groupOf.push_back(group);
    }
    m_membersOf = Sort(m_groups.size(), m_groupOf.size(), [this](int face) { return m_groupOf[face]; });
  }

  bool BelongsTo(int face, const Group& group) const {
    const Face &own = *m_contact.faces[face].face, &other = *m_contact.faces[group.first].face;
    return own.origin == other.origin &&
           Dot(own.normal, group.plane->normal) * (IsTurned(face) ? -1 : 1) > 0 &&
           SamePlane(own, other, m_contact.region, m_tolerance);
  }

  void AddGroup(int face, int earlier) {
    PlaneRef plane = m_contact.faces[face].face->loops.front()->plane;
    if (IsTurned(face)) plane = std::make_shared<Plane>(Plane{-plane->normal, -plane->offset, plane->origin});
    m_groups.push_back({plane, ViewAgainst(plane->normal), face, earlier});
    m_normals.push_back(plane->normal);
  }

  void TakeSides() {
    for (std::size_t i = 0; i < m_regions.sides.size(); ++i) {
      const Side& side = m_regions.sides[i];
      const int region = m_regions.region[i];
      if (!Keeps(region)) continue;
      const bool turned = IsTurned(side.face);
      m_sides.push_back(
          {turned ? side.to : side.from, turned ? side.from : side.to, m_groupOf[side.face], side.edge});
      m_region.push_back(region);
      m_loop.push_back(m_regions.loop[i]);
    }
  }

  bool Keeps(int region) const {
    const int body = m_contact.faces[m_regions.faces[region]].body;
    return m_choice.keeps[body][static_cast<int>(m_regions.places[region])];
  }

  // Edges between regions that grow together go. Tells whether there were any.
  bool DropSeams() {
    PairSides(m_sides, m_contact.edges, m_contact.points, m_normals);
    for (std::size_t i = 0; i < m_sides.size(); ++i) {
      const int partner = m_sides[i].partner;
      if (partner >= 0 && m_sides[partner].face == m_sides[i].face)
        m_sets.Join(m_region[i], m_region[partner]);
    }
    m_isSeam.assign(m_sides.size(), false);
    std::vector<char> goes(m_sides.size());
    const Lists<int> byEdge = SidesByEdge(m_sides, m_contact.edges);
    for (int edge = 0; edge < m_contact.edges; ++edge) {
      const std::span<const int> here = byEdge[edge];
      for (auto i = here.begin(); i != here.end(); ++i)
        for (auto j = i + 1; j != here.end(); ++j) {
          if (goes[*i] || goes[*j] || !AreOpposite(m_sides[*i], m_sides[*j])) continue;
          const bool growTogether = m_sets.Of(m_region[*i]) == m_sets.Of(m_region[*j]);
          (growTogether ? goes : m_isSeam)[*i] = true;
          (growTogether ? goes : m_isSeam)[*j] = true;
        }
    }
    return Drop(goes);
  }

  static bool AreOpposite(const Side& a, const Side& b) { return a.face == b.face && a.from == b.to; }

  bool Drop(const std::vector<char>& goes) {
    std::size_t kept = 0;
    for (std::size_t i = 0; i < m_sides.size(); ++i) {
      if (goes[i]) continue;
      m_sides[kept] = m_sides[i];
      m_region[kept] = m_region[i];
      m_loop[kept] = m_loop[i];
      m_isSeam[kept++] = m_isSeam[i];
    }
    const bool any = kept < m_sides.size();
    m_sides.resize(kept);
    m_region.resize(kept);
    m_loop.resize(kept);
    m_isSeam.resize(kept);
    return any;
  }

  // The loops of one face belong together, though no edge joins them. Only matters where seams are left.
  bool JoinLoopsOfFaces() {
    std::vector<char> hasSeams(m_groups.size());
    for (std::size_t i = 0; i < m_sides.size(); ++i)
      if (m_isSeam[i]) hasSeams[m_sides[i].face] = true;
    if (std::count(hasSeams.begin(), hasSeams.end(), true) == 0) return false;
    SortLoops();
    for (int group = 0; group < static_cast<int>(m_groups.size()); ++group) {
      if (!hasSeams[group]) continue;
      FindPieces(group);
      for (std::size_t piece = 0; piece < m_outer.size(); ++piece) {
        int region = -1;
        ForEachLoop(piece, [&](const PieceLoop& loop) {
          if (loop.side < 0) return;
          if (region < 0) region = m_region[loop.side];
          ForEachSide(loop.side, [&](int side) { m_sets.Join(region, m_region[side]); });
        });
      }
    }
    return true;
  }

  void FindLoops() {
    for (Side& side : m_sides) side.next = side.previous = -1;
    const Lists<int> sidesOf =
        Sort(m_groups.size(), m_sides.size(), [this](int side) { return m_sides[side].face; });
    SideLinker linker(m_sides, m_contact.points);
    for (std::size_t group = 0; group < m_groups.size(); ++group)
      linker.Link(sidesOf[group], m_groups[group].view);
    m_isTouched.assign(m_contact.points.size(), false);
    std::vector<char> seen(m_sides.size());
    for (int side = 0; side < static_cast<int>(m_sides.size()); ++side)
      if (!seen[side]) SplitAtRepeatedPoints(side, seen);
  }

  // A loop that comes through a point twice becomes two loops that touch there.
  void SplitAtRepeatedPoints(int first, std::vector<char>& seen) {
    std::vector<int>& way = m_way;
    const auto close = [&](std::size_t begin) {
      Link(way.back(), way[begin]);
      for (std::size_t i = begin; i < way.size(); ++i) m_visit[m_sides[way[i]].from] = -1;
      way.resize(begin);
    };
    for (int side = first; !seen[side];) {
      const int following = m_sides[side].next;
      seen[side] = true;
      int& earlier = m_visit[m_sides[side].from];
      if (earlier >= 0) {
        m_isTouched[m_sides[side].from] = true;
        close(earlier);
      }
      if (!way.empty()) Link(way.back(), side);
      earlier = static_cast<int>(way.size());
      way.push_back(side);
      side = following;
    }
    while (!way.empty()) close(0);
  }

  void Link(int side, int next) {
    m_sides[side].next = next;
    m_sides[next].previous = side;
  }

  // All faces around an edge in the region are known, so each side must find its neighbour.
  void PairAndCheck() {
    PairSides(m_sides, m_contact.edges, m_contact.points, m_normals);
    for (const Side& side : m_sides) {
      if (side.partner >= 0) continue;
      if (Touch(m_contact.region, BoxOf(At(side.from), At(side.to)))) throw Unclear();
    }
  }

  // A vertex where only two faces meet, in a straight edge, is none, unless loops of a face touch there.
  void Straighten() {
    for (int out = 0; out < static_cast<int>(m_sides.size()); ++out) {
      const int in = m_sides[out].previous;
      if (in < 0 || !m_contact.isInRegion[m_sides[out].from] || m_isTouched[m_sides[out].from]) continue;
      const int backIn = m_sides[out].partner, backOut = m_sides[in].partner;
      if (backIn < 0 || backOut < 0 || m_sides[backIn].next != backOut) continue;
      // Both sides of a seam need the same points, or it could not go when its faces meet elsewhere one day.
      if (m_isSeam[in] || m_isSeam[out] || m_isSeam[backIn] || m_isSeam[backOut]) continue;
      const int before = m_sides[in].from, after = m_sides[out].to;
      if (before == after || m_sides[in].previous == m_sides[out].next) continue;
      if (m_sides[backIn].previous == m_sides[backOut].next) continue;
      if (DistanceToSegment(At(m_sides[out].from), At(before), At(after)) > m_tolerance) continue;
      Extend(in, out);
      Extend(backIn, backOut);
      m_sides[in].partner = backIn;
      m_sides[backIn].partner = in;
    }
  }

  void Extend(int side, int over) {
    m_sides[side].to = m_sides[over].to;
    Link(side, m_sides[over].next);
    m_sides[over].next = m_sides[over].previous = -1;
  }

  // -- From loops to faces

  void SortLoops() {
    m_loops.clear();
    std::vector<char> seen(m_sides.size());
    for (int first = 0; first < static_cast<int>(m_sides.size()); ++first) {
      if (seen[first] || m_sides[first].next < 0) continue;
      m_loops.push_back(first);
      for (int side = first; !seen[side]; side = m_sides[side].next) seen[side] = true;
    }
    m_loopsOf =
        Sort(m_groups.size(), m_loops.size(), [this](int loop) { return m_sides[m_loops[loop]].face; });
  }

  // Gathers the outer loop of each piece of the group, and the holes.
  void FindPieces(int group) {
    m_outer.clear();
    m_holes.clear();
    for (const int face : m_membersOf[group]) TakeFarLoops(face);
    for (const int loop : m_loopsOf[group]) TakeNewLoop(m_loops[loop], m_groups[group].plane);
    FindOuterLoops(m_groups[group].view);
    if (!m_holes.empty())
      m_holesOf = Sort(m_outer.size(), m_holes.size(), [this](int hole) { return m_holes[hole].piece; });
  }

  std::span<const int> HolesOf(std::size_t piece) const {
    return m_holes.empty() ? std::span<const int>() : m_holesOf[piece];
  }

  template <class Visit>
  void ForEachLoop(std::size_t piece, Visit visit) const {
    visit(m_outer[piece]);
    for (const int hole : HolesOf(piece)) visit(m_holes[hole]);
  }

  template <class Visit>
  void ForEachSide(int first, Visit visit) const {
    int side = first;
    do {
      visit(side);
      side = m_sides[side].next;
    } while (side != first);
  }

  void TakeFarLoops(int face) {
    const NearFace& near = m_contact.faces[face];
    if (!m_choice.KeepsOutside(near.body)) return;
    for (const int loop : m_contact.far[face])
      (loop == 0 ? m_outer : m_holes).push_back({near.face->loops[loop], -1});
  }

  // The source's own loop when the new one is equal.
  void TakeNewLoop(int first, const PlaneRef& plane) {
    std::vector<Vector> points;
    points.reserve(8);
    ForEachSide(first, [&](int side) { points.push_back(At(m_sides[side].from)); });
    LoopRef loop = MakeLoop(std::move(points), plane);
    if (m_loop[first] >= 0) {
      const NearFace& near = m_contact.faces[m_regions.faces[m_region[first]]];
      const LoopRef& source = near.face->loops[m_loop[first]];
      if (source->points == loop->points) loop = source;
    }
    (loop->moments.area > 0 ? m_outer : m_holes).push_back({loop, first});
  }

  // For each hole, the smallest loop around it.
  void FindOuterLoops(const View& view) {
    if (m_outer.size() == 1) return CheckHoles(view);
    if (m_holes.empty()) return;
    Box around;
    for (const PieceLoop& loop : m_outer) around.Add(loop.loop->box);
    const BoxIndex outer(around, static_cast<int>(m_outer.size()),
                         [this](int piece) { return m_outer[piece].loop->box; });
    for (PieceLoop& hole : m_holes) {
      double least = std::numeric_limits<double>::infinity();
      outer.ForEach(Grown(hole.loop->box, Flatness), [&](int piece) {
        const Loop& loop = *m_outer[piece].loop;
        if (loop.moments.area >= least || !Surrounds(loop, view, *hole.loop)) return;
        least = loop.moments.area;
        hole.piece = piece;
      });
      if (std::isinf(least)) throw Unclear();
    }
  }

  // A hole outside the only loop tells that a region was misjudged.
  void CheckHoles(const View& view) const {
    const PieceLoop& outer = m_outer.front();
    for (const PieceLoop& hole : m_holes) {
      const bool isFar = outer.side < 0 && hole.side < 0;
      if (!isFar && !Surrounds(*outer.loop, view, *hole.loop)) throw Unclear();
    }
  }

  const Contact& m_contact;
  const Regions& m_regions;
  const Choice& m_choice;
  double m_tolerance;
  std::vector<Group> m_groups;
  std::vector<int> m_groupOf;     // of each near face
  Lists<int> m_membersOf;         // near faces of each group
  std::vector<Vector> m_normals;  // of each group
  std::vector<Side> m_sides;      // `face` tells the group
  std::vector<int> m_region;      // of each side
  std::vector<int> m_loop;        // of each side, as in Segment
  std::vector<char> m_isTouched;  // points where loops of one face touch
  std::vector<char> m_isSeam;     // sides whose other side has the same group, but stays apart
  Sets m_sets;                    // regions that grow together
  std::vector<int> m_loops;       // the first side of each
  Lists<int> m_loopsOf;           // of each group

  // The pieces of one group:
  std::vector<PieceLoop> m_outer, m_holes;
  Lists<int> m_holesOf;  // of each outer loop, when there are any

  // Kept only to allocate less:
  std::vector<int> m_visit, m_way;
};

}  // namespace

Loops JoinRegions(const Contact& contact, const Regions& regions, const Choice& choice, double tolerance) {
  return Joiner(contact, regions, choice, tolerance).Run();
}

}  // namespace modeler
