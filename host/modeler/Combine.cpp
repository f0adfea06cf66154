// Boolean operations on solids, in four steps, each in a file of its own:
// - Contact finds where the two skins meet and cuts the faces there,
// - Regions tells for each piece of a face whether it lies inside the other body,
// - Join makes new faces of the pieces that stay,
// - and here the new faces and the untouched ones become a body.
//
// The result keeps what lies far from the other body as it is, so an operation costs as much as its
// surroundings are complex, plus a pointer for each face.
//
// Shapes that almost touch can confuse these steps. So Align closes the gaps between planes first, Regions
// and the full check of the result hold against what a mistake would give, and then the operation starts
// again with another tolerance. When none helps it fails: a wrong result never leaves it.
#include <algorithm>
#include <unordered_map>
#include <unordered_set>

#include "Align.h"
#include "Check.h"
#include "Join.h"
#include "Plane.h"
#include "Regions.h"
#include "Shells.h"

namespace modeler {

namespace {

//                           outside inside  same  opposite
constexpr Choice Choices[] = {
    {{{true, false, true, false}, {true, false, false, false}}, false},   // Add
    {{{true, false, false, true}, {false, true, false, false}}, true},    // Remove
    {{{false, true, true, false}, {false, true, false, false}}, false}};  // Intersect

class Combination {
 public:
  Combination(const BodyRef& first, const BodyRef& second, const Choice& choice, Contact contact,
              double tolerance)
      : m_bodies{first, second},
        m_choice(choice),
        m_contact(std::move(contact)),
        m_joined(
            JoinRegions(m_contact, FindRegions(m_contact, *first, *second, tolerance), choice, tolerance)) {}

  Outcome Run() {
    m_countAgain = m_joined.changedAfar || m_contact.isRough;
    PlacePieces();
    FindChangedShells();
    ReserveChanged();
    for (int body = 0; body < 2; ++body) TakeFaces(body);
    if (!m_changed.empty()) CloseChangedShells();
    DropFlatShells();
    if (m_shells.empty()) return std::move(m_outcome);
    const int vertices = CountVertices();
    Ref<Body> body = Assemble(std::move(m_shells), true, vertices);
    if (m_contact.isRough && Examine(*body)) throw Unclear();
    body->sound = true;
    m_outcome.body = body;
    return std::move(m_outcome);
  }

 private:
  // Each piece stands in the result where its first source stood.
  void PlacePieces() {
    m_piecesAt = Sort(m_contact.faces.size(), m_joined.pieces.size(),
                      [this](int piece) { return m_joined.sources[piece].front(); });
    std::vector<char> lives(m_contact.faces.size());
    for (std::size_t i = 0; i < m_joined.pieces.size(); ++i) {
      const Piece& piece = m_joined.pieces[i];
      for (const int source : m_joined.sources[i]) {
        lives[source] = true;
        if (!piece.shared) m_outcome.journal.push_back({m_contact.faces[source].face, piece.face});
      }
    }
    for (std::size_t i = 0; i < lives.size(); ++i)
      if (!lives[i]) m_outcome.journal.push_back({m_contact.faces[i].face, nullptr});
  }

  // A shell changed when one of its faces did, or got a new neighbour. Whatever is left of the changed shells
  // hangs on those faces, so when they hang together, all of it does.
  void FindChangedShells() {
    const std::vector<Piece>& pieces = m_joined.pieces;
    std::vector<char> changed(pieces.size());
    for (std::size_t i = 0; i < pieces.size(); ++i) changed[i] = !pieces[i].shared;
    Sets sets(pieces.size());
    const auto bodyOf = [&](int piece) { return m_contact.faces[m_joined.sources[piece].front()].body; };
    std::vector<char> hasNewNeighbour(pieces.size());
    for (const Side& side : m_joined.sides) {
      if (side.next < 0 || side.partner < 0) continue;
      const int other = m_joined.sides[side.partner].face;
      sets.Join(side.face, other);
      if (changed[other] || bodyOf(side.face) != bodyOf(other)) hasNewNeighbour[side.face] = true;
    }
    int first = -1;
    for (int i = 0; i < static_cast<int>(pieces.size()); ++i) {
      if (!changed[i] && !hasNewNeighbour[i]) continue;
      changed[i] = true;
      if (first < 0) first = i;
      if (sets.Of(i) != sets.Of(first)) m_hangTogether = false;
    }
    for (int body = 0; body < 2; ++body) m_shellChanged[body].resize(m_bodies[body]->shells.size());
    for (std::size_t i = 0; i < m_contact.faces.size(); ++i) {
      const std::span<const int> here = m_piecesAt[i];
      if (here.size() == 1 && !changed[here.front()]) continue;
      const NearFace& near = m_contact.faces[i];
      m_shellChanged[near.body][ShellOf(near)] = true;
    }
  }

  std::size_t ShellOf(const NearFace& near) const {
    const std::vector<Shell>& shells = m_bodies[near.body]->shells;
    const auto after =
        std::upper_bound(shells.begin(), shells.end(), static_cast<std::uint32_t>(near.index),
                         [](std::uint32_t face, const Shell& shell) { return face < shell.begin; });
    return after - shells.begin() - 1;
  }

  void ReserveChanged() {
    std::size_t count = m_joined.pieces.size();
    for (int body = 0; body < 2; ++body)
      for (std::size_t i = 0; i < m_shellChanged[body].size(); ++i) {
        const Shell& shell = m_bodies[body]->shells[i];
        if (m_shellChanged[body][i] && m_choice.KeepsOutside(body)) count += shell.end - shell.begin;
      }
    m_changed.reserve(count);
  }

  void TakeFaces(int body) {
    std::size_t near = 0;
    while (near < m_contact.faces.size() && m_contact.faces[near].body != body) ++near;
    for (std::size_t i = 0; i < m_bodies[body]->shells.size(); ++i) {
      const Shell& shell = m_bodies[body]->shells[i];
      const std::size_t first = near;
      while (near < m_contact.faces.size() && m_contact.faces[near].body == body &&
             static_cast<std::uint32_t>(m_contact.faces[near].index) < shell.end)
        ++near;
      if (m_shellChanged[body][i]) {
        TakeFaces(body, shell, first, near, m_changed);
        AddChanges(body, shell, first, near);
        continue;
      }
      FaceList faces;
      TakeFaces(body, shell, first, near, faces);
      if (!faces.empty()) m_shells.push_back({std::move(faces), shell.sums});
    }
  }

  // The near faces of the shell give way to their pieces.
  void TakeFaces(int body, const Shell& shell, std::size_t near, std::size_t end, FaceList& faces) {
    std::uint32_t done = shell.begin;
    for (; near < end; ++near) {
      const auto index = static_cast<std::uint32_t>(m_contact.faces[near].index);
      TakeFarFaces(body, done, index, faces);
      for (const int piece : m_piecesAt[near]) faces.push_back(m_joined.pieces[piece].face);
      done = index + 1;
    }
    TakeFarFaces(body, done, shell.end, faces);
  }

  void TakeFarFaces(int body, std::uint32_t begin, std::uint32_t end, FaceList& faces) {
    const FaceRef* all = m_bodies[body]->faces.data();
    if (m_choice.KeepsOutside(body))
      faces.insert(faces.end(), all + begin, all + end);
    else
      for (; begin < end; ++begin) m_outcome.journal.push_back({all[begin], nullptr});
  }

  void AddChanges(int body, const Shell& shell, std::size_t near, std::size_t end) {
    if (m_choice.KeepsOutside(body)) m_before += shell.sums;
    for (; near < end; ++near) {
      if (m_choice.KeepsOutside(body)) m_gone += SumOf(*m_contact.faces[near].face);
      for (const int piece : m_piecesAt[near]) m_come += SumOf(*m_joined.pieces[piece].face);
    }
  }

  void CloseChangedShells() {
    if (m_hangTogether) {
      const Sums sums = SumUpChanged();
      m_shells.push_back({std::move(m_changed), sums});
    } else {
      for (ShellFaces& shell : Connect(m_changed)) m_shells.push_back(std::move(shell));
    }
  }

  // Most faces are those from before, so there is no need to look at them all. But where little is left of
  // much, the difference would be rough, and where a face at an end of the box went, the box may be smaller.
  Sums SumUpChanged() const {
    const double volume = m_before.volume - m_gone.volume + m_come.volume;
    if (std::abs(volume) < 1e-3 * std::abs(m_before.volume)) return SumUp(m_changed);
    Sums sums{volume, m_before.area - m_gone.area + m_come.area,
              m_before.corners - m_gone.corners + m_come.corners, m_before.box};
    for (const auto c : {&Vector::x, &Vector::y, &Vector::z}) {
      const bool lowWent = m_gone.box.low.*c <= sums.box.low.*c && m_come.box.low.*c > sums.box.low.*c;
      const bool highWent = m_gone.box.high.*c >= sums.box.high.*c && m_come.box.high.*c < sums.box.high.*c;
      if (lowWent || highWent) return SumUp(m_changed);
    }
    sums.box.Add(m_come.box);
    return sums;
  }

  // What is thinner than the tolerance everywhere is nothing.
  void DropFlatShells() {
    const auto isSolid = [](const ShellFaces& s) {
      return std::abs(s.sums.volume) > Tolerance * s.sums.area;
    };
    const auto flat = std::stable_partition(m_shells.begin(), m_shells.end(), isSolid);
    for (auto shell = flat; shell != m_shells.end(); ++shell)
      for (const FaceRef& face : shell->faces) Forget(face);
    m_countAgain |= flat != m_shells.end();
    m_shells.erase(flat, m_shells.end());
  }

  // A face of the result goes after all.
  void Forget(const FaceRef& face) {
    std::vector<Trace>& journal = m_outcome.journal;
    FaceList sources;
    for (const Trace& trace : journal)
      if (trace.result == face) sources.push_back(trace.source);
    if (sources.empty()) sources.push_back(face);  // it was shared
    std::erase_if(journal, [&](const Trace& trace) { return trace.result == face; });
    for (const FaceRef& source : sources)
      if (std::none_of(journal.begin(), journal.end(), [&](const Trace& t) { return t.source == source; }))
        journal.push_back({source, nullptr});
  }

  int CountVertices() const {
    if (m_countAgain) {
      FaceList faces;
      for (const ShellFaces& shell : m_shells)
        faces.insert(faces.end(), shell.faces.begin(), shell.faces.end());
      return VerticesIn(Skin(faces));
    }
    // Away from the region, each body has the vertices that it had.
    int vertices = m_joined.vertices;
    for (int body = 0; body < 2; ++body)
      if (m_choice.KeepsOutside(body)) vertices += m_bodies[body]->counts.vertices - VerticesInRegion(body);
    return vertices;
  }

  static int VerticesIn(const Skin& skin, const std::vector<char>& takes = {}) {
    return static_cast<int>(FindVertices(skin.sides, skin.points, skin.normals, takes).Count());
  }

  int VerticesInRegion(int body) const {
    const Region& region = m_contact.region;
    FaceList faces;
    for (std::size_t i = 0; i < m_contact.faces.size(); ++i) {
      const NearFace& near = m_contact.faces[i];
      if (near.body == body && m_contact.far[i].size() < near.face->loops.size()) faces.push_back(near.face);
    }
    const Skin skin(faces, [&](const Loop& loop) { return region.Reaches(body, loop.box); });
    std::vector<char> takes;
    for (const Vector& point : skin.points) takes.push_back(region.Holds(point));
    return VerticesIn(skin, takes);
  }

  BodyRef m_bodies[2];
  const Choice& m_choice;
  Contact m_contact;
  Joined m_joined;
  Lists<int> m_piecesAt;  // for each near face
  std::vector<char> m_shellChanged[2];
  bool m_countAgain = false;   // vertices changed outside the region, too
  bool m_hangTogether = true;  // the changed faces
  FaceList m_changed;          // all faces of the changed shells
  Sums m_before;               // of the shells whose far faces stay there
  Sums m_gone, m_come;         // their near faces, and the pieces in the changed shells
  std::vector<ShellFaces> m_shells;
  Outcome m_outcome;
};

}  // namespace

namespace {

Outcome TryTolerances(const BodyRef& first, const BodyRef& second, const Choice& choice, Contact contact) {
  for (const double factor : {1.0, 3.0, 0.3, 10.0, 0.1, 0.03}) {
    try {
      if (factor != 1) contact = FindContact(*first, *second, factor * Tolerance);
      return Combination(first, second, choice, std::move(contact), factor * Tolerance).Run();
    } catch (const Unclear&) {
    } catch (const Fault&) {
    }
  }
  FaceList at;
  for (const NearFace& near : FindContact(*first, *second, Tolerance).faces) at.push_back(near.face);
  throw Fault("The bodies almost touch, so that no clean result can be made.", std::move(at));
}

// Lets the journal begin with the faces from before the alignment.
void LeadBack(std::vector<Trace>& journal, const std::vector<Trace>& alignment) {
  std::unordered_map<FaceRef, FaceRef> before;
  for (const Trace& trace : alignment) before.emplace(trace.result, trace.source);
  std::unordered_set<FaceRef> told;
  for (Trace& trace : journal) {
    const auto found = before.find(trace.source);
    if (found == before.end()) continue;
    told.insert(trace.source);
    trace.source = found->second;
  }
  for (const Trace& trace : alignment)  // the result shares the others
    if (!told.count(trace.result)) journal.push_back(trace);
}

}  // namespace

Outcome Combine(const BodyRef& first, const BodyRef& second, Operation operation) {
  if (!first || !second || !first->solid || !second->solid) throw Fault("Only solids can be combined.");
  const Choice& choice = Choices[static_cast<int>(operation) - 1];
  Contact contact = FindContact(*first, *second, Tolerance);
  if (!contact.isRough) return TryTolerances(first, second, choice, std::move(contact));

  const Outcome aligned = Align(*first, second);
  if (aligned.body != second) contact = FindContact(*first, *aligned.body, Tolerance);
  Outcome outcome = TryTolerances(first, aligned.body, choice, std::move(contact));
  LeadBack(outcome.journal, aligned.journal);
  return outcome;
}

}  // namespace modeler
