// What bodies are made of: closed borders in planes.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "Ref.h"
#include "Vector.h"

namespace modeler {

// Tells where a face comes from. All pieces of a face share one Origin. Copies share it, too, unless Rename
// gives them another one.
struct Origin {
  std::string key;  // the name that its maker gave the face, such as "top" or "side 3"
  // The number of the feature that made the face. 0 for a new face, until a result with it is stored.
  std::uint64_t generator = 0;
};
using OriginRef = std::shared_ptr<Origin>;

// A plane, with the origin of the faces in it.
struct Plane {
  Vector normal;
  double offset = 0;  // Dot(normal, point) for each of its points
  OriginRef origin;
};
using PlaneRef = std::shared_ptr<const Plane>;

// Integrals over a plane region: of 1, of the position, and of its products xx, yy, zz, xy, yz, zx.
struct Moments {
  double area = 0;
  Vector first;
  double second[6] = {};
  Moments& operator+=(const Moments& other);
};

struct Loop : Counted<Loop> {
  PlaneRef plane;
  std::vector<Vector> points;  // the least (by x, then y, then z) comes first: equal loops have equal lists
  Box box;
  Moments moments;  // negated for a hole
};
using LoopRef = Ref<const Loop>;
using Loops = std::vector<LoopRef>;

}  // namespace modeler
