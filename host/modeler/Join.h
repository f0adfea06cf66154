// The new loops: the third step of a boolean operation.
//
// The sides of all regions that stay are put together again. Where two regions of one origin and plane meet,
// both sides of the edge between them go, unless lumps touch there and each lump needs a face of its own. The
// sides that remain are joined into loops, and points in the middle of straight edges go. What comes out as
// it was is shared with the input.
#pragma once

#include "Regions.h"

namespace modeler {

// What a boolean operation keeps.
struct Choice {
  bool keeps[2][4];  // body, Place
  bool turnsSecond;  // its faces then bound the material from the other side
  bool KeepsOutside(int body) const { return keeps[body][static_cast<int>(Place::Outside)]; }
};

// All loops that the near faces leave in the result.
Loops JoinRegions(const Contact& contact, const Regions& regions, const Choice& choice, double tolerance);

}  // namespace modeler
