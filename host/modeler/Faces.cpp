// Each outer loop makes a face. A hole is given to the smallest of the loops around it.
#include "Faces.h"

#include <algorithm>
#include <unordered_map>

#include "Plane.h"

namespace modeler {

namespace {

// Whether a hole comes from the same face as an outer loop (`origin`), and lies in its plane. The hole's
// points may lie off the plane a little.
bool IsInPlaneOf(const Loop& hole, const Loop& outer) {
  const Plane &holePlane = *hole.plane, &outerPlane = *outer.plane;
  return &holePlane == &outerPlane ||
         (holePlane.origin == outerPlane.origin && Dot(holePlane.normal, outerPlane.normal) > 0 &&
          std::ranges::all_of(hole.points, [&](const Vector& point) {
            return std::abs(Height(outerPlane, point)) <= Flatness;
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
  Loops outerLoops;
  std::unordered_map<LoopRef, Loops> holes;
  // A hole may lie off its face's plane by Flatness. So holes are looked for in a box that is larger by
  // Flatness, and their outer loops in a box that is larger by twice as much.
  const Box nearBox = Grown(box, Flatness);
  loops.ForEachIn(Grown(nearBox, Flatness), [&](const LoopRef& loop) {
    if (loop->moments.area > 0) return outerLoops.push_back(loop);
    if (!Touch(loop->box, nearBox)) return;
    const LoopRef outerLoop = LoopAround(*loop, loops);
    // Without a loop around it, a hole makes a face of its own, which Examine then finds wrong.
    (outerLoop ? holes[outerLoop] : outerLoops).push_back(loop);
  });
  FaceList faces;
  faces.reserve(outerLoops.size());
  for (const LoopRef& loop : outerLoops) {
    Loops faceLoops{loop};
    if (const auto ownHoles = holes.find(loop); ownHoles != holes.end())
      faceLoops.insert(faceLoops.end(), ownHoles->second.begin(), ownHoles->second.end());
    faces.push_back(MakeFace(std::move(faceLoops)));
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
    const OriginRef& loopOrigin = loop->plane->origin;
    // Holes come with their outer loops below. ForEachOf also visits some loops of other origins.
    if (loop->moments.area <= 0 || !loopOrigin || loopOrigin->generator != origin.generator ||
        loopOrigin->key != origin.key)
      return;
    Loops faceLoops{loop};
    body.loops.ForEachIn(Grown(loop->box, Flatness), [&](const LoopRef& hole) {
      if (hole->moments.area < 0 && IsInPlaneOf(*hole, *loop) && LoopAround(*hole, body.loops) == loop)
        faceLoops.push_back(hole);
    });
    faces.push_back(MakeFace(std::move(faceLoops)));
  });
  return faces;
}

bool Has(const Body& body, const Face& face) {
  if (!std::ranges::all_of(face.loops, [&](const LoopRef& loop) { return body.loops.Has(loop); }))
    return false;
  // The loops are there, but they may belong to different faces, or to a face that has further holes.
  return std::ranges::any_of(FacesIn(body.loops, face.box),
                             [&](const FaceRef& other) { return other->loops == face.loops; });
}

}  // namespace modeler
