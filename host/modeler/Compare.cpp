// Compares two bodies. They have the same geometry when every face of each lies on a face of the other. A
// face lies on another one when all of its border does, and no border of the other one runs inside it.
#include <algorithm>

#include "BoxIndex.h"
#include "Faces.h"
#include "Plane.h"

namespace modeler {

namespace {

// Whether the point of the face's plane lies in the face, or outside by no more than the tolerance.
bool HoldsWithin(const Face& face, const Vector& point, double tolerance) {
  return Inside(face, point) || DistanceToBorder(face, point) <= tolerance;
}

// Calls the test for the corners of the face and the middles of its edges. Tells whether it holds for all.
template <class Test>
bool AllAlongBorder(const Face& face, Test test) {
  for (const LoopRef& loop : face.loops) {
    const Vector* lastPoint = &loop->points.back();
    for (const Vector& point : loop->points) {
      if (!test(point) || !test((*lastPoint + point) / 2)) return false;
      lastPoint = &point;
    }
  }
  return true;
}

// Whether all of the face's border lies on the other face, and no border of the other one runs inside the
// face.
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

bool AllLieOn(const FaceList& faces, const FaceList& others, const Box& box, double tolerance) {
  const BoxIndex index(box, static_cast<int>(others.size()), [&](int number) { return others[number]->box; });
  return std::ranges::all_of(faces, [&](const FaceRef& face) {
    return index.Any(Grown(face->box, tolerance),
                     [&](int number) { return LiesOn(*face, *others[number], tolerance); });
  });
}

// Whether both origins have the same key and maker. One without maker counts as made by `maker`.
bool SameOrigin(const OriginRef& first, const OriginRef& second, std::uint64_t maker) {
  if (first == second) return true;
  const auto makerOf = [&](const Origin& origin) { return origin.generator ? origin.generator : maker; };
  return first && second && makerOf(*first) == makerOf(*second) && first->key == second->key;
}

bool SameLoop(const LoopRef& first, const LoopRef& second, std::uint64_t maker) {
  if (first == second) return true;
  const Plane &plane = *first->plane, &other = *second->plane;
  return first->points == second->points && plane.normal == other.normal && plane.offset == other.offset &&
         SameOrigin(plane.origin, other.origin, maker);
}

}  // namespace

bool SameFaces(const Body& first, const Body& second, std::uint64_t maker) {
  const auto isSame = [&](const LoopRef& loop, const LoopRef& other) { return SameLoop(loop, other, maker); };
  return first.solid == second.solid && Tree::HoldSame(first.loops, second.loops, isSame);
}

bool SameGeometry(const Body& first, const Body& second, double tolerance) {
  const auto [removedLoops, addedLoops] = Tree::Compare(first.loops, second.loops);
  Box box;
  for (const Loops& loops : {removedLoops, addedLoops})
    for (const LoopRef& loop : loops) box.Add(loop->box);
  // Only faces around the differences are compared. Holes that lie elsewhere are missing in both lists.
  const FaceList faces = FacesIn(first.loops, box), others = FacesIn(second.loops, box);
  return AllLieOn(faces, others, box, tolerance) && AllLieOn(others, faces, box, tolerance);
}

}  // namespace modeler
