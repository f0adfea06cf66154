// The new faces: the third step of a boolean operation.
//
// The sides of all regions that stay are put together again. Where two regions of one origin and plane meet,
// both sides of the edge between them go, unless lumps touch there and each lump needs a face of its own. The
// sides that remain are joined into loops, points in the middle of straight edges go, and loops are gathered
// into faces. What comes out as it was is shared with the input.
#pragma once

#include <vector>

#include "Regions.h"

namespace modeler {

struct Piece {
  FaceRef face;
  bool shared = false;  // the very face of its source
};

struct Joined {
  std::vector<Piece> pieces;
  Lists<int> sources;        // of each piece: near faces that it was made of, ascending
  int vertices = 0;          // in the region
  bool changedAfar = false;  // vertices outside the region, too: a seam that went on there has gone
  std::vector<Side> sides;   // `face` tells the piece; those that went have no next
};

// What a boolean operation keeps.
struct Choice {
  bool keeps[2][4];  // body, Place
  bool turnsSecond;  // its faces then bound the material from the other side
  bool KeepsOutside(int body) const { return keeps[body][static_cast<int>(Place::Outside)]; }
};

Joined JoinRegions(const Contact& contact, const Regions& regions, const Choice& choice, double tolerance);

}  // namespace modeler
