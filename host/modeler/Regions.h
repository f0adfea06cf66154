// Finds which pieces of the faces lie inside the other body: the second step of a boolean operation.
//
// The cuts divide each face into regions, which are found by walking around them. These rules tell where a
// region lies:
// - At an edge where both bodies meet, all faces stand around it like the pages of a book. The next page of
//   the other body tells whether a region lies in that body, outside it, or on its skin. The longer the edge
//   and the wider the region, the surer is the answer.
// - Regions that meet at an edge away from the other body lie on the same side of its skin. So they form a
//   group with one answer. A group that reaches beyond the contact box lies outside.
// - Where edges tell too little about a group that isn't tiny, a ray decides.
#pragma once

#include <algorithm>
#include <numeric>
#include <vector>

#include "Contact.h"
#include "Skin.h"

namespace modeler {

// Where a region lies relative to the other body: outside it, inside it, or on a face of it that looks the
// same way or the opposite way.
enum class Place { Outside, Inside, OnSame, OnOpposite };

struct Regions {
  // The sides along the segments of Contact::border and Contact::cuts. Each side has its region on the left.
  std::vector<Side> sides;
  std::vector<int> loop;      // for each side: the old loop that it is a part of, or -1 for a cut
  std::vector<int> region;    // of each side
  std::vector<int> faces;     // the near face of each region
  std::vector<Place> places;  // of each region
};

Regions FindRegions(const Contact& contact, const Body& first, const Body& second, double tolerance);

// Joins sides into loops. Each side is followed by the next one along the region on its left.
class SideLinker {
 public:
  SideLinker(std::vector<Side>& sides, const std::vector<Vector>& points);
  // Sets next and previous of these sides, which lie in one plane.
  void Link(std::span<const int> numbers, const View& view);

 private:
  int FindNext(int side, const View& view) const;

  std::vector<Side>& m_sides;
  const std::vector<Vector>& m_points;
  std::vector<int> m_lastLeaving;  // for each point, the last side that leaves it, else -1
  std::vector<int> m_earlier;      // for each side, the one before it that leaves the same point, else -1
};

// Sets of numbers, which can be joined. `Of` returns the number that stands for the set of a member.
class Sets {
 public:
  explicit Sets(std::size_t count) : m_parents(count) { std::iota(m_parents.begin(), m_parents.end(), 0); }
  int Of(int member) {
    // Each step also shortens the way for later calls.
    while (m_parents[member] != member) member = m_parents[member] = m_parents[m_parents[member]];
    return member;
  }
  void Join(int a, int b) {
    a = Of(a);
    b = Of(b);
    m_parents[std::max(a, b)] = std::min(a, b);
  }

 private:
  std::vector<int> m_parents;
};

}  // namespace modeler
