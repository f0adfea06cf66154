#include "Faces.h"

#include <algorithm>
#include <unordered_map>

#include "Plane.h"

namespace modeler {

namespace {

// A hole's points may lie off the plane by a little, where they became one with those of a neighbour.
bool IsInPlaneOf(const Loop& hole, const Loop& outer) {
  const Plane &own = *hole.plane, &other = *outer.plane;
  return &own == &other || (own.origin == other.origin && Dot(own.normal, other.normal) > 0 &&
                            std::ranges::all_of(hole.points, [&](const Vector& point) {
                              return std::abs(Height(other, point)) <= Flatness;
                            }));
}

// The smallest loop around the hole; null when there is none.
LoopRef LoopAround(const Loop& hole, const Tree& loops) {
  const View view = ViewAgainst(hole.plane->normal);
  LoopRef smallest;
  loops.ForEachIn(Grown(hole.box, Flatness), [&](const LoopRef& loop) {
    const double area = loop->moments.area;
    if (area > 0 && (!smallest || area < smallest->moments.area) && IsInPlaneOf(hole, *loop) &&
        Surrounds(*loop, view, hole))
      smallest = loop;
  });
  return smallest;
}

}  // namespace

FaceList FacesIn(const Tree& loops, const Box& box) {
  Loops outer;
  std::unordered_map<LoopRef, Loops> holes;
  // Holes may lie off their face's plane a little, so its outer loop is looked for farther out.
  const Box near = Grown(box, Flatness);
  loops.ForEachIn(Grown(near, Flatness), [&](const LoopRef& loop) {
    if (loop->moments.area > 0) return outer.push_back(loop);
    if (!Touch(loop->box, near)) return;
    const LoopRef around = LoopAround(*loop, loops);
    (around ? holes[around] : outer).push_back(loop);
  });
  FaceList faces;
  faces.reserve(outer.size());
  for (const LoopRef& loop : outer) {
    Loops all{loop};
    if (const auto found = holes.find(loop); found != holes.end())
      all.insert(all.end(), found->second.begin(), found->second.end());
    faces.push_back(MakeFace(std::move(all)));
  }
  return faces;
}

Loops LoopsOf(const FaceList& faces) {
  Loops loops;
  for (const FaceRef& face : faces) loops.insert(loops.end(), face->loops.begin(), face->loops.end());
  return loops;
}

FaceList Faces(const Body& body) { return FacesIn(body.loops, body.loops.GetBox()); }

std::vector<FaceRef> FacesFrom(const Body& body, const Origin& origin) {
  FaceList faces;
  body.loops.ForEachOf(origin, [&](const LoopRef& loop) {
    const OriginRef& own = loop->plane->origin;
    if (loop->moments.area <= 0 || !own || own->generator != origin.generator || own->key != origin.key)
      return;
    Loops all{loop};
    body.loops.ForEachIn(Grown(loop->box, Flatness), [&](const LoopRef& hole) {
      if (hole->moments.area < 0 && IsInPlaneOf(*hole, *loop) && LoopAround(*hole, body.loops) == loop)
        all.push_back(hole);
    });
    faces.push_back(MakeFace(std::move(all)));
  });
  return faces;
}

bool Has(const Body& body, const Face& face) {
  if (!std::ranges::all_of(face.loops, [&](const LoopRef& loop) { return body.loops.Has(loop); }))
    return false;
  return std::ranges::any_of(FacesIn(body.loops, face.box),
                             [&](const FaceRef& other) { return other->loops == face.loops; });
}

}  // namespace modeler
