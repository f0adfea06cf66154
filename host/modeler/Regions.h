// Which pieces of the faces lie inside the other body: the second step of a boolean operation.
//
// The cuts divide each face into regions, which are found by walking around them. All sides along one edge,
// of both bodies, stand around it like the pages of a book: the next page of the other body tells whether a
// region lies in its material, outside, or on its skin. Regions that meet at an edge away from the other body
// lie on the same side of its skin, so one answer serves them all; the longest edge gives the surest. A group
// without an answer lies apart from the other body's skin: if it doesn't leave the region of contact, a ray
// tells.
#pragma once

#include <vector>

#include "Contact.h"
#include "Skin.h"

namespace modeler {

// Where a region lies in the other body. On its skin, both faces look the same way or opposite ways.
enum class Place { Outside, Inside, OnSame, OnOpposite };

struct Regions {
  std::vector<Side> sides;    // of the near faces; the region is on the left
  std::vector<int> region;    // of each side
  std::vector<Place> places;  // of each region
};

Regions FindRegions(const Contact& contact, const Body& first, const Body& second, double tolerance);

// Joins sides of one plane face into loops, each going on along the region on its left. Sets next and
// previous of sides[numbers[...]].
void LinkSides(std::vector<Side>& sides, const std::vector<int>& numbers, const std::vector<Vector>& points,
               const View& view);

// Numbers that were put into one set have one representative.
class Sets {
 public:
  explicit Sets(std::size_t count);
  int Of(int member);
  void Join(int a, int b);

 private:
  std::vector<int> m_parents;
};

}  // namespace modeler
