#include "Join.h"

#include <algorithm>
#include <map>
#include <numeric>

namespace modeler {

namespace {

// Near faces of one origin in one plane, looking the same way: their pieces may grow together.
struct Group {
  Vector normal;
  double offset;
  View view;
  std::vector<int> members;  // near faces
};

struct PieceLoop {
  LoopRef loop;
  int side;  // one of its sides; -1 when it is a far loop
  int face;  // the near face of a far loop
};

class Joiner {
 public:
  Joiner(const Contact& contact, const Regions& regions, const Choice& choice, double tolerance)
      : m_contact(contact),
        m_regions(regions),
        m_choice(choice),
        m_tolerance(tolerance),
        m_sets(regions.places.size()) {}

  Joined Run() {
    FindGroups();
    TakeSides();
    DropSeams();
    FindLoops();
    while (JoinLoopsOfFaces() && DropSeams()) FindLoops();
    PairAndCheck();
    Straighten();
    SortLoops();
    for (int group = 0; group < static_cast<int>(m_groups.size()); ++group) MakePieces(group);
    CountVertices();
    m_joined.sides = std::move(m_sides);
    return std::move(m_joined);
  }

 private:
  const Vector& At(int point) const { return m_contact.points[point]; }
  bool IsTurned(int face) const { return m_choice.turnsSecond && m_contact.faces[face].body == 1; }

  void FindGroups() {
    std::map<const Origin*, std::vector<int>> byOrigin;
    for (int face = 0; face < static_cast<int>(m_contact.faces.size()); ++face) {
      const Face& source = *m_contact.faces[face].face;
      const double sign = IsTurned(face) ? -1 : 1;
      std::vector<int>& known = byOrigin[source.origin.get()];
      const auto same = std::find_if(known.begin(), known.end(), [&](int group) {
        const Face& other = *m_contact.faces[m_groups[group].members.front()].face;
        return Dot(source.normal, m_groups[group].normal) * sign > 0 &&
               SamePlane(source, other, m_contact.region, m_tolerance);
      });
      if (same != known.end()) {
        m_groups[*same].members.push_back(face);
        m_groupOf.push_back(*same);
        continue;
      }
      known.push_back(static_cast<int>(m_groups.size()));
      m_groupOf.push_back(known.back());
      const Vector normal = source.normal * sign;
      m_groups.push_back({normal, source.offset * sign, ViewAgainst(normal), {face}});
    }
  }

  void TakeSides() {
    for (std::size_t i = 0; i < m_regions.sides.size(); ++i) {
      const Side& side = m_regions.sides[i];
      const int body = m_contact.faces[side.face].body, region = m_regions.region[i];
      if (!m_choice.keeps[body][static_cast<int>(m_regions.places[region])]) continue;
      const bool turned = IsTurned(side.face);
      m_sides.push_back({turned ? side.to : side.from, turned ? side.from : side.to, m_groupOf[side.face]});
      m_region.push_back(region);
    }
    for (const Group& group : m_groups) m_normals.push_back(group.normal);
  }

  // Edges between regions that grow together go. Tells whether there were any.
  bool DropSeams() {
    PairSides(m_sides, m_contact.points, m_normals);
    for (std::size_t i = 0; i < m_sides.size(); ++i) {
      const int partner = m_sides[i].partner;
      if (partner >= 0 && m_sides[partner].face == m_sides[i].face)
        m_sets.Join(m_region[i], m_region[partner]);
    }
    m_isSeam.assign(m_sides.size(), false);
    std::vector<bool> goes(m_sides.size());
    SidesByEdge(m_sides).ForEach([&](const int* begin, const int* end) {
      for (const int* i = begin; i != end; ++i)
        for (const int* j = i + 1; j != end; ++j) {
          if (goes[*i] || goes[*j] || !AreOpposite(m_sides[*i], m_sides[*j])) continue;
          const bool growTogether = m_sets.Of(m_region[*i]) == m_sets.Of(m_region[*j]);
          (growTogether ? goes : m_isSeam)[*i] = true;
          (growTogether ? goes : m_isSeam)[*j] = true;
        }
    });
    return Drop(goes);
  }

  static bool AreOpposite(const Side& a, const Side& b) { return a.face == b.face && a.from == b.to; }

  bool Drop(const std::vector<bool>& goes) {
    std::size_t kept = 0;
    for (std::size_t i = 0; i < m_sides.size(); ++i) {
      if (goes[i]) {
        m_joined.changedAfar |= !Holds(m_contact.region, At(m_sides[i].from));
        continue;
      }
      m_sides[kept] = m_sides[i];
      m_region[kept] = m_region[i];
      m_isSeam[kept++] = m_isSeam[i];
    }
    const bool any = kept < m_sides.size();
    m_sides.resize(kept);
    m_region.resize(kept);
    m_isSeam.resize(kept);
    return any;
  }

  // The loops of one face belong together, though no edge joins them. Only matters where seams are left.
  bool JoinLoopsOfFaces() {
    std::vector<bool> hasSeams(m_groups.size());
    for (std::size_t i = 0; i < m_sides.size(); ++i)
      if (m_isSeam[i]) hasSeams[m_sides[i].face] = true;
    if (std::count(hasSeams.begin(), hasSeams.end(), true) == 0) return false;
    SortLoops();
    for (int group = 0; group < static_cast<int>(m_groups.size()); ++group) {
      if (!hasSeams[group]) continue;
      for (const std::vector<PieceLoop>& loops : FindPieces(group)) {
        int region = -1;
        for (const PieceLoop& loop : loops) {
          if (loop.side < 0) continue;
          if (region < 0) region = m_region[loop.side];
          ForEachSide(loop.side, [&](int side) { m_sets.Join(region, m_region[side]); });
        }
      }
    }
    return true;
  }

  void FindLoops() {
    for (Side& side : m_sides) side.next = side.previous = -1;
    std::vector<std::vector<int>> ofGroup(m_groups.size());
    for (int i = 0; i < static_cast<int>(m_sides.size()); ++i) ofGroup[m_sides[i].face].push_back(i);
    for (std::size_t group = 0; group < m_groups.size(); ++group)
      if (!ofGroup[group].empty()) LinkSides(m_sides, ofGroup[group], m_contact.points, m_groups[group].view);
    std::vector<bool> seen(m_sides.size());
    std::vector<int> visit(m_contact.points.size(), -1);
    for (int i = 0; i < static_cast<int>(m_sides.size()); ++i)
      if (!seen[i]) SplitAtRepeatedPoints(i, seen, visit);
  }

  // A loop that comes through a point twice becomes two loops that touch there.
  void SplitAtRepeatedPoints(int first, std::vector<bool>& seen, std::vector<int>& visit) {
    std::vector<int> way;
    const auto close = [&](std::size_t begin) {
      Link(way.back(), way[begin]);
      for (std::size_t i = begin; i < way.size(); ++i) visit[m_sides[way[i]].from] = -1;
      way.resize(begin);
    };
    for (int side = first; !seen[side];) {
      const int following = m_sides[side].next;
      seen[side] = true;
      int& earlier = visit[m_sides[side].from];
      if (earlier >= 0) close(earlier);
      if (!way.empty()) Link(way.back(), side);
      visit[m_sides[side].from] = static_cast<int>(way.size());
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
    PairSides(m_sides, m_contact.points, m_normals);
    for (const Side& side : m_sides) {
      if (side.partner >= 0) continue;
      Box box;
      box.Add(At(side.from));
      box.Add(At(side.to));
      if (Touch(box, m_contact.region)) throw Unclear();
    }
  }

  // A vertex where only two faces meet, in a straight edge, is none.
  void Straighten() {
    for (int out = 0; out < static_cast<int>(m_sides.size()); ++out) {
      const int in = m_sides[out].previous;
      if (in < 0 || !Holds(m_contact.region, At(m_sides[out].from))) continue;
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

  void CountVertices() {
    std::vector<Vector> normals;
    for (const Piece& piece : m_joined.pieces) normals.push_back(piece.face->normal);
    const auto inRegion = [&](int point) { return Holds(m_contact.region, At(point)); };
    m_joined.vertices = static_cast<int>(FindVertices(m_sides, m_contact.points, normals, inRegion).size());
  }

  // -- From loops to faces

  void MakePieces(int group) {
    for (const std::vector<PieceLoop>& loops : FindPieces(group)) MakePiece(m_groups[group], loops);
  }

  // The outer loop of each piece, with its holes.
  std::vector<std::vector<PieceLoop>> FindPieces(int group) {
    std::vector<PieceLoop> outer, holes;
    for (const int face : m_groups[group].members) TakeFarLoops(face, outer, holes);
    TakeNewLoops(group, outer, holes);
    std::vector<std::vector<PieceLoop>> pieces;
    for (const PieceLoop& loop : outer) pieces.push_back({loop});
    for (PieceLoop& hole : holes)
      pieces[OuterAround(hole, outer, m_groups[group].view)].push_back(std::move(hole));
    return pieces;
  }

  void TakeFarLoops(int face, std::vector<PieceLoop>& outer, std::vector<PieceLoop>& holes) {
    const NearFace& near = m_contact.faces[face];
    if (!m_choice.KeepsOutside(near.body)) return;
    for (const LoopRef& loop : near.far)
      (loop == near.face->loops.front() ? outer : holes).push_back({loop, -1, face});
  }

  void TakeNewLoops(int group, std::vector<PieceLoop>& outer, std::vector<PieceLoop>& holes) {
    for (const int side : m_loopsOf[group]) {
      std::vector<Vector> points;
      ForEachSide(side, [&](int i) { points.push_back(At(m_sides[i].from)); });
      LoopRef loop = SharedLoop(points, SourcesOf(side));
      if (!loop) loop = MakeLoop(std::move(points), m_groups[group].normal);
      std::vector<PieceLoop>& kind = loop->moments.area > 0 ? outer : holes;
      kind.push_back({std::move(loop), side, -1});
    }
  }

  template <class Visit>
  void ForEachSide(int first, Visit visit) const {
    int side = first;
    do {
      visit(side);
      side = m_sides[side].next;
    } while (side != first);
  }

  void SortLoops() {
    m_loopsOf.assign(m_groups.size(), {});
    std::vector<bool> seen(m_sides.size());
    for (int first = 0; first < static_cast<int>(m_sides.size()); ++first) {
      if (seen[first] || m_sides[first].next < 0) continue;
      m_loopsOf[m_sides[first].face].push_back(first);
      for (int side = first; !seen[side]; side = m_sides[side].next) seen[side] = true;
    }
    m_sourcesOf.assign(m_regions.places.size(), {});
    for (std::size_t i = 0; i < m_regions.sides.size(); ++i) {
      const int region = m_regions.region[i], face = m_regions.sides[i].face;
      if (!m_choice.keeps[m_contact.faces[face].body][static_cast<int>(m_regions.places[region])]) continue;
      std::vector<int>& sources = m_sourcesOf[m_sets.Of(region)];
      if (sources.empty() || sources.back() != face) sources.push_back(face);
    }
  }

  std::vector<int> SourcesOf(int loop) {
    std::vector<int> sources;
    int last = -1;
    ForEachSide(loop, [&](int side) {
      const int set = m_sets.Of(m_region[side]);
      if (set != last) sources.insert(sources.end(), m_sourcesOf[set].begin(), m_sourcesOf[set].end());
      last = set;
    });
    MakeUnique(sources);
    return sources;
  }

  static void MakeUnique(std::vector<int>& numbers) {
    std::sort(numbers.begin(), numbers.end());
    numbers.erase(std::unique(numbers.begin(), numbers.end()), numbers.end());
  }

  // The source's own loop when the new one is equal.
  LoopRef SharedLoop(const std::vector<Vector>& points, const std::vector<int>& sources) const {
    if (sources.size() != 1 || IsTurned(sources[0])) return {};
    const NearFace& near = m_contact.faces[sources[0]];
    for (const LoopRef& loop : near.face->loops) {
      if (loop->points.size() != points.size() || !Touch(loop->box, m_contact.region)) continue;
      const auto start = std::find(points.begin(), points.end(), loop->points.front());
      if (std::equal(start, points.end(), loop->points.begin()) &&
          std::equal(points.begin(), start, loop->points.begin() + (points.end() - start)))
        return loop;
    }
    return {};
  }

  std::size_t OuterAround(const PieceLoop& hole, const std::vector<PieceLoop>& outer,
                          const View& view) const {
    if (outer.size() == 1) return 0;
    std::size_t found = outer.size();
    for (std::size_t i = 0; i < outer.size(); ++i) {
      const Loop& loop = *outer[i].loop;
      if (found < outer.size() && outer[found].loop->moments.area < loop.moments.area) continue;
      if (Touch(loop.box, hole.loop->box) && Surrounds(loop, view, *hole.loop)) found = i;
    }
    if (found == outer.size()) throw Unclear();
    return found;
  }

  void MakePiece(const Group& group, const std::vector<PieceLoop>& loops) {
    Piece piece;
    for (const PieceLoop& loop : loops) {
      if (loop.side < 0) {
        if (piece.sources.empty() || piece.sources.back() != loop.face) piece.sources.push_back(loop.face);
        continue;
      }
      const std::vector<int> sources = SourcesOf(loop.side);
      piece.sources.insert(piece.sources.end(), sources.begin(), sources.end());
    }
    MakeUnique(piece.sources);
    const FaceRef& source = m_contact.faces[piece.sources.front()].face;
    piece.shared = piece.sources.size() == 1 && HasSameLoops(*source, loops);
    piece.face = source;
    if (!piece.shared) {
      std::vector<LoopRef> all;
      for (const PieceLoop& loop : loops) all.push_back(loop.loop);
      piece.face = MakeFace(group.normal, group.offset, std::move(all), source->origin);
    }
    const int number = static_cast<int>(m_joined.pieces.size());
    for (const PieceLoop& loop : loops)
      if (loop.side >= 0) ForEachSide(loop.side, [&](int side) { m_sides[side].face = number; });
    m_joined.pieces.push_back(std::move(piece));
  }

  bool HasSameLoops(const Face& face, const std::vector<PieceLoop>& loops) const {
    if (face.loops.size() != loops.size()) return false;
    std::vector<const Loop*> own, other;
    for (const LoopRef& loop : face.loops) own.push_back(loop.get());
    for (const PieceLoop& loop : loops) other.push_back(loop.loop.get());
    std::sort(own.begin(), own.end());
    std::sort(other.begin(), other.end());
    return own == other;
  }

  const Contact& m_contact;
  const Regions& m_regions;
  const Choice& m_choice;
  double m_tolerance;
  std::vector<Group> m_groups;
  std::vector<int> m_groupOf;                 // of each near face
  std::vector<Vector> m_normals;              // of each group
  std::vector<Side> m_sides;                  // `face` tells the group, until the pieces are made
  std::vector<int> m_region;                  // of each side
  std::vector<bool> m_isSeam;                 // sides whose other side has the same group, but stays apart
  Sets m_sets;                                // regions that grow together
  std::vector<std::vector<int>> m_loopsOf;    // first sides for each group
  std::vector<std::vector<int>> m_sourcesOf;  // near faces for each set of regions
  Joined m_joined;
};

}  // namespace

Joined JoinRegions(const Contact& contact, const Regions& regions, const Choice& choice, double tolerance) {
  return Joiner(contact, regions, choice, tolerance).Run();
}

}  // namespace modeler
