// Bodies made from nothing, and copies.
#include <algorithm>
#include <unordered_map>

#include "Check.h"
#include "Numbers.h"
#include "Plane.h"
#include "Shells.h"

namespace modeler {

namespace {

std::vector<Vector> PointsOf(const std::vector<int>& loop, const std::vector<int>& numbers,
                             const std::vector<Vector>& points) {
  std::vector<Vector> result;
  int before = -1;
  for (const int index : loop) {
    if (index < 0 || index >= static_cast<int>(numbers.size()))
      throw Fault("A face asks for a point that is not there.");
    if (numbers[index] == before) throw Fault("Two points of a face are one.");
    before = numbers[index];
    result.push_back(points[before]);
  }
  if (result.size() < 3) throw Fault("A face has a loop of less than three points.");
  if (result.front() == result.back()) throw Fault("Two points of a face are one.");
  return result;
}

FaceRef FaceThrough(const std::vector<std::vector<Vector>>& loops, const std::string& key) {
  const Vector area = AreaVector(loops.front());
  if (!(Length(area) > Tolerance * Tolerance)) throw Fault("A face has no area.");
  const Vector normal = Unit(area);
  double offset = 0;
  for (const Vector& point : loops.front()) offset += Dot(normal, point);
  offset /= static_cast<double>(loops.front().size());
  const auto plane = std::make_shared<Plane>(Plane{normal, offset, std::make_shared<Origin>(Origin{key})});
  Loops made;
  for (const std::vector<Vector>& loop : loops) made.push_back(MakeLoop(loop, plane));
  return MakeFace(std::move(made));
}

}  // namespace

BodyRef MakePolyhedron(const std::vector<Vector>& points, const std::vector<FaceLoops>& faces,
                       const std::vector<std::string>& keys) {
  if (faces.empty()) throw Fault("The body has no faces.");
  if (faces.size() != keys.size()) throw Fault("Each face needs a key.");
  PointNumbers same(Tolerance);
  std::vector<int> numbers;
  for (const Vector& point : points) {
    if (!std::isfinite(point.x + point.y + point.z)) throw Fault("A point has no place.");
    numbers.push_back(same.Near(point));
  }
  FaceList made;
  for (std::size_t i = 0; i < faces.size(); ++i) {
    if (faces[i].empty()) throw Fault("A face has no border.");
    std::vector<std::vector<Vector>> loops;
    for (const std::vector<int>& loop : faces[i]) loops.push_back(PointsOf(loop, numbers, same.Points()));
    made.push_back(FaceThrough(loops, keys[i]));
  }
  const Skin skin(made);
  const bool closes = std::ranges::all_of(skin.sides, [](const Side& side) { return side.partner >= 0; });
  if (const std::optional<Finding> finding = Examine(made, closes))
    throw Fault(finding->reason, finding->faces);
  const Ref<Body> body = Make<Body>(Tree(LoopsOf(made)), closes, true);
  if (HangTogether(skin)) body->lumps = 1;
  return body;
}

BodyRef MakeSheet(const FaceList& faces) {
  if (faces.empty()) return {};
  return Make<Body>(Tree(LoopsOf(faces)), false);
}

namespace {

// The body with other planes, each changed once, and other points.
template <class ChangePlane, class ChangePoints>
BodyRef Changed(const Body& body, ChangePlane changePlane, ChangePoints changePoints) {
  std::unordered_map<PlaneRef, PlaneRef> planes;
  Loops loops;
  body.loops.ForEach([&](const LoopRef& loop) {
    PlaneRef& plane = planes[loop->plane];
    if (!plane) plane = std::make_shared<Plane>(changePlane(*loop->plane));
    loops.push_back(MakeLoop(changePoints(loop->points), plane));
  });
  const Ref<Body> changed = Make<Body>(Tree(std::move(loops)), body.solid, body.sound);
  changed->lumps = body.lumps;
  return changed;
}

}  // namespace

BodyRef Copy(const BodyRef& body, const Placement& placement) {
  if (IsIdentity(placement)) return body;
  const bool mirrors = Determinant(placement) < 0;
  const Placement inverse = Inverse(placement);
  const auto movePlane = [&](const Plane& plane) {
    // Normals stay upright when the placement scales, too.
    const double* m = inverse.m;
    const Vector& n = plane.normal;
    const Vector normal = Unit({m[0] * n.x + m[1] * n.y + m[2] * n.z, m[3] * n.x + m[4] * n.y + m[5] * n.z,
                                m[6] * n.x + m[7] * n.y + m[8] * n.z});
    return Plane{normal, Dot(normal, Apply(placement, n * plane.offset)), plane.origin};
  };
  return Changed(*body, movePlane, [&](std::vector<Vector> points) {
    for (Vector& point : points) point = Apply(placement, point);
    if (mirrors) std::ranges::reverse(points);
    return points;
  });
}

BodyRef Rename(const BodyRef& body, const std::function<OriginRef(const OriginRef&)>& rename) {
  std::unordered_map<OriginRef, OriginRef> renamed;
  const auto renamePlane = [&](const Plane& plane) {
    const auto [place, isNew] = renamed.try_emplace(plane.origin);
    if (isNew) place->second = rename(plane.origin);
    if (!place->second) throw Fault("Each face needs an origin.");
    return Plane{plane.normal, plane.offset, place->second};
  };
  return Changed(*body, renamePlane, [](const std::vector<Vector>& points) { return points; });
}

}  // namespace modeler
