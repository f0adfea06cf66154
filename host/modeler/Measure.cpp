// Volume, area, centre and inertia.
//
// A solid is the sum of the pyramids between its faces and the point (0, 0, 0); those of faces that look
// towards this point count negative. A pyramid's integrals follow from those over its base, which each loop
// keeps.
#include "Modeler.h"

namespace modeler {

namespace {

// Returns the integrals over the volume of a solid, or over the area of a sheet.
Moments SumOf(const Body& body) {
  Moments sum;
  body.loops.ForEach([&](const LoopRef& loop) {
    Moments part = loop->moments;
    if (body.solid) {  // turns the integrals over the base into those over the pyramid
      const double offset = loop->plane->offset;
      part.area *= offset / 3;
      part.first = part.first * (offset / 4);
      for (double& product : part.second) product *= offset / 5;
    }
    sum += part;
  });
  return sum;
}

}  // namespace

Mass Measure(const Body& body) {
  Mass mass;
  body.loops.ForEach([&](const LoopRef& loop) { mass.area += loop->moments.area; });
  const Moments sum = SumOf(body);
  const double amount = sum.area;  // the volume of a solid, or the area of a sheet
  if (body.solid) mass.volume = amount;
  if (amount == 0) return mass;

  const Vector c = mass.centre = sum.first / amount;
  const double xx = sum.second[0] - amount * c.x * c.x, yy = sum.second[1] - amount * c.y * c.y;
  const double zz = sum.second[2] - amount * c.z * c.z, xy = sum.second[3] - amount * c.x * c.y;
  const double yz = sum.second[4] - amount * c.y * c.z, zx = sum.second[5] - amount * c.z * c.x;
  const double inertia[9] = {yy + zz, -xy, -zx, -xy, xx + zz, -yz, -zx, -yz, xx + yy};
  std::copy(inertia, inertia + 9, mass.inertia);
  return mass;
}

}  // namespace modeler
