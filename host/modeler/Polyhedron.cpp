// Makes bodies from points or faces, and copies of bodies with other places or origins.
#include <algorithm>
#include <unordered_map>

#include "Check.h"
#include "Numbers.h"
#include "Plane.h"
#include "Shells.h"

namespace modeler {

namespace {

// Returns the corners of a loop. `numbers` tells which of the points each index stands for: those that lie
// close to each other have become one.
std::vector<Vector> PointsOf(const std::vector<int>& loop, const std::vector<int>& numbers,
                             const std::vector<Vector>& points) {
  std::vector<Vector> result;
  int lastNumber = -1;
  for (const int index : loop) {
    if (index < 0 || index >= static_cast<int>(numbers.size()))
      throw Fault("A face asks for a point that is not there.");
    if (numbers[index] == lastNumber) throw Fault("Two points of a face are one.");
    lastNumber = numbers[index];
    result.push_back(points[lastNumber]);
  }
  if (result.size() < 3) throw Fault("A face has a loop of less than three points.");
  if (result.front() == result.back()) throw Fault("Two points of a face are one.");
  return result;
}

// Makes a face of these loops. Its plane runs through the average of the outer loop's corners. Single corners
// may lie off the plane a little.
FaceRef FaceThrough(const std::vector<std::vector<Vector>>& loops, const std::string& key) {
  const Vector area = AreaVector(loops.front());
  // Written so that NaN throws, too.
  if (!(Length(area) > Tolerance * Tolerance)) throw Fault("A face has no area.");
  const Vector normal = Unit(area);
  double offset = 0;
  for (const Vector& point : loops.front()) offset += Dot(normal, point);
  offset /= static_cast<double>(loops.front().size());
  const auto plane = std::make_shared<Plane>(Plane{normal, offset, std::make_shared<Origin>(Origin{key})});
  Loops faceLoops;
  for (const std::vector<Vector>& loop : loops) faceLoops.push_back(MakeLoop(loop, plane));
  return MakeFace(std::move(faceLoops));
}

}  // namespace

BodyRef MakePolyhedron(const std::vector<Vector>& points, const std::vector<FaceLoops>& faces,
                       const std::vector<std::string>& keys) {
  if (faces.empty()) throw Fault("The body has no faces.");
  if (faces.size() != keys.size()) throw Fault("Each face needs a key.");
  PointNumbers pointNumbers(Tolerance);
  std::vector<int> numbers;
  for (const Vector& point : points) {
    if (!std::isfinite(point.x + point.y + point.z)) throw Fault("A point has no place.");
    numbers.push_back(pointNumbers.NumberNear(point));
  }
  FaceList newFaces;
  for (std::size_t i = 0; i < faces.size(); ++i) {
    if (faces[i].empty()) throw Fault("A face has no border.");
    std::vector<std::vector<Vector>> loops;
    for (const std::vector<int>& loop : faces[i])
      loops.push_back(PointsOf(loop, numbers, pointNumbers.Points()));
    newFaces.push_back(FaceThrough(loops, keys[i]));
  }
  const Skin skin(newFaces);
  const bool isClosed = std::ranges::all_of(skin.sides, [](const Side& side) { return side.partner >= 0; });
  if (const std::optional<Finding> finding = Examine(newFaces, isClosed))
    throw Fault(finding->reason, finding->faces);
  const Ref<Body> body = Make<Body>(Tree(LoopsOf(newFaces)), isClosed, true);
  // If the faces don't all hang together, some may be cavities: then the lumps are counted when somebody
  // asks.
  if (HangTogether(skin)) body->lumps = 1;
  return body;
}

BodyRef MakeSheet(const FaceList& faces) {
  if (faces.empty()) return {};
  return Make<Body>(Tree(LoopsOf(faces)), false);
}

namespace {

// Returns a copy of the body with other points and planes. `changePlane` is called once for each plane.
template <class ChangePlane, class ChangePoints>
BodyRef MakeChangedCopy(const Body& body, ChangePlane changePlane, ChangePoints changePoints) {
  std::unordered_map<PlaneRef, PlaneRef> planes;
  Loops loops;
  body.loops.ForEach([&](const LoopRef& loop) {
    PlaneRef& plane = planes[loop->plane];
    if (!plane) plane = std::make_shared<Plane>(changePlane(*loop->plane));
    loops.push_back(MakeLoop(changePoints(loop->points), plane));
  });
  const Ref<Body> newBody = Make<Body>(Tree(std::move(loops)), body.solid, body.sound);
  newBody->lumps = body.lumps;
  return newBody;
}

}  // namespace

BodyRef Copy(const BodyRef& body, const Placement& placement) {
  if (IsIdentity(placement)) return body;
  const bool isMirrored = Determinant(placement) < 0;
  const Placement inverse = Inverse(placement);
  const auto movePlane = [&](const Plane& plane) {
    // The transposed inverse keeps normals at right angles to their planes, even when the placement scales.
    const double* m = inverse.m;
    const Vector& n = plane.normal;
    const Vector normal = Unit({m[0] * n.x + m[1] * n.y + m[2] * n.z, m[3] * n.x + m[4] * n.y + m[5] * n.z,
                                m[6] * n.x + m[7] * n.y + m[8] * n.z});
    return Plane{normal, Dot(normal, Apply(placement, n * plane.offset)), plane.origin};
  };
  return MakeChangedCopy(*body, movePlane, [&](std::vector<Vector> points) {
    for (Vector& point : points) point = Apply(placement, point);
    if (isMirrored) std::ranges::reverse(points);  // mirrored loops run the wrong way round
    return points;
  });
}

BodyRef Rename(const BodyRef& body, const std::function<OriginRef(const OriginRef&)>& rename) {
  std::unordered_map<OriginRef, OriginRef> newOrigins;
  const auto renamePlane = [&](const Plane& plane) {
    const auto [place, isNew] = newOrigins.try_emplace(plane.origin);
    if (isNew) place->second = rename(plane.origin);
    if (!place->second) throw Fault("Each face needs an origin.");
    return Plane{plane.normal, plane.offset, place->second};
  };
  return MakeChangedCopy(*body, renamePlane, [](const std::vector<Vector>& points) { return points; });
}

}  // namespace modeler
