// Whether every face of each body lies on a face of the other. A face does when all of its border lies there,
// and nothing of the other's border runs inside it.
#include <algorithm>
#include <unordered_set>

#include "Plane.h"

namespace modeler {

namespace {

bool HoldsWithin(const Face& face, const Vector& point, double tolerance) {
  return Inside(face, point) || DistanceToBorder(face, point) <= tolerance;
}

// Calls the test for the corners of the face and the middles of its edges until one fails.
template <class Test>
bool AllAlongBorder(const Face& face, Test test) {
  for (const LoopRef& loop : face.loops) {
    const Vector* before = &loop->points.back();
    for (const Vector& point : loop->points) {
      if (!test(point) || !test((*before + point) / 2)) return false;
      before = &point;
    }
  }
  return true;
}

bool LiesOn(const Face& face, const Face& other, double tolerance) {
  if (!Touch(Grown(face.box, tolerance), other.box)) return false;
  return AllAlongBorder(face,
                        [&](const Vector& point) {
                          return std::abs(Height(other, point)) <= tolerance &&
                                 HoldsWithin(other, point, tolerance);
                        }) &&
         AllAlongBorder(other, [&](const Vector& point) {
           return !Inside(face, point) || DistanceToBorder(face, point) <= tolerance;
         });
}

bool AllLieOn(const Body& body, const Body& other, double tolerance) {
  const std::unordered_set<FaceRef> shared(other.faces.begin(), other.faces.end());
  return std::all_of(body.faces.begin(), body.faces.end(), [&](const FaceRef& face) {
    return shared.count(face) != 0 ||
           std::any_of(other.faces.begin(), other.faces.end(),
                       [&](const FaceRef& on) { return LiesOn(*face, *on, tolerance); });
  });
}

bool SameOrigin(const OriginRef& first, const OriginRef& second) {
  if (first == second) return true;
  return first && second && first->generator == second->generator && first->key == second->key;
}

bool SameFace(const FaceRef& first, const FaceRef& second) {
  if (first == second) return true;
  return first->corners == second->corners && first->normal == second->normal &&
         first->offset == second->offset && SameOrigin(first->origin, second->origin) &&
         std::ranges::equal(first->loops, second->loops, [](const LoopRef& loop, const LoopRef& other) {
           return loop == other || loop->points == other->points;
         });
}

}  // namespace

bool SameFaces(const Body& first, const Body& second) {
  return &first == &second || (first.solid == second.solid && first.shells.size() == second.shells.size() &&
                               std::ranges::equal(first.faces, second.faces, SameFace));
}

bool SameGeometry(const Body& first, const Body& second, double tolerance) {
  return &first == &second || (AllLieOn(first, second, tolerance) && AllLieOn(second, first, tolerance));
}

}  // namespace modeler
