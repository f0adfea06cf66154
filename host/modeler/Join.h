// Makes the new loops: the third step of a boolean operation.
//
// A region is a piece of a face. A side is the way of a region along one of its edges. The sides of all
// regions that stay are put together again. Where two regions that come from one face meet in its plane, both
// sides of the edge between them are removed, so that the regions become one. If the material behind them
// only touches at this edge, they may stay apart. The other sides are joined into loops, without needless
// points in the middle of straight edges. A loop that comes out unchanged is shared with the input.
#pragma once

#include "Regions.h"

namespace modeler {

// What a boolean operation keeps.
struct Choice {
  bool keeps[2][4];  // for each body and Place: whether such regions stay
  bool turnsSecond;  // turns the second body's faces round: the material is on their other side then
  bool KeepsOutside(int body) const { return keeps[body][static_cast<int>(Place::Outside)]; }
};

// Returns all loops that the result has from the faces near the contact.
Loops JoinRegions(const Contact& contact, const Regions& regions, const Choice& choice, double tolerance);

}  // namespace modeler
