// Bodies made from nothing, and copies.
#include <algorithm>
#include <unordered_map>

#include "Check.h"
#include "Numbers.h"
#include "Plane.h"
#include "Shells.h"
#include "Skin.h"

namespace modeler {

namespace {

enum class Kind { Any, Sheet };

// Closed faces make a solid, unless a sheet is asked for; others make a sheet.
Ref<Body> Build(const FaceList& faces, Kind kind) {
  const Skin skin(faces);
  int open = 0;
  for (const Side& side : skin.sides) open += side.partner < 0;
  const int vertices = static_cast<int>(FindVertices(skin.sides, skin.points, skin.normals).Count());
  return Assemble(Connect(faces), kind == Kind::Any && open == 0, vertices, open);
}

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
  std::vector<LoopRef> made;
  for (const std::vector<Vector>& loop : loops) made.push_back(MakeLoop(loop, normal));
  auto origin = std::make_shared<Origin>();
  origin->key = key;
  return MakeFace(normal, offset / static_cast<double>(loops.front().size()), std::move(made),
                  std::move(origin));
}

}  // namespace

Outcome MakePolyhedron(const std::vector<Vector>& points, const std::vector<FaceLoops>& faces,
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
  const Ref<Body> body = Build(made, Kind::Any);
  if (const std::optional<Finding> finding = Examine(*body)) throw Fault(finding->reason, finding->faces);
  body->sound = true;
  return {body, {}};
}

BodyRef MakeSheet(const FaceList& faces) {
  if (faces.empty()) return {};
  return Build(faces, Kind::Sheet);
}

namespace {

// The body with other faces in the place of its own.
template <class Change>
Outcome Changed(const Body& body, Change change) {
  auto result = Make<Body>(body);
  Outcome outcome;
  for (FaceRef& face : result->faces) {
    FaceRef changed = change(*face);
    outcome.journal.push_back({face, changed});
    face = std::move(changed);
  }
  SumUpShells(*result);
  outcome.body = result;
  return outcome;
}

LoopRef Moved(const Loop& loop, const Placement& placement, const Vector& normal, bool turned) {
  std::vector<Vector> points;
  points.reserve(loop.points.size());
  for (const Vector& point : loop.points) points.push_back(Apply(placement, point));
  if (turned) std::reverse(points.begin(), points.end());
  return MakeLoop(std::move(points), normal);
}

}  // namespace

Outcome Copy(const BodyRef& body, const Placement& placement) {
  if (IsIdentity(placement)) return {body, {}};
  const bool mirrors = Determinant(placement) < 0;
  const Placement inverse = Inverse(placement);
  return Changed(*body, [&](const Face& face) {
    // Normals stay upright when the placement scales, too.
    const double* m = inverse.m;
    const Vector& n = face.normal;
    const Vector normal = Unit({m[0] * n.x + m[1] * n.y + m[2] * n.z, m[3] * n.x + m[4] * n.y + m[5] * n.z,
                                m[6] * n.x + m[7] * n.y + m[8] * n.z});
    std::vector<LoopRef> loops;
    for (const LoopRef& loop : face.loops) loops.push_back(Moved(*loop, placement, normal, mirrors));
    const double offset = Dot(normal, Apply(placement, n * face.offset));
    return MakeFace(normal, offset, std::move(loops), face.origin);
  });
}

Outcome Rename(const BodyRef& body, const std::function<OriginRef(const OriginRef&)>& rename) {
  std::unordered_map<const Origin*, OriginRef> renamed;
  return Changed(*body, [&](const Face& face) {
    const auto [place, isNew] = renamed.try_emplace(face.origin.get());
    if (isNew) place->second = rename(face.origin);
    if (!place->second) throw Fault("Each face needs an origin.");
    return WithOrigin(face, place->second);
  });
}

}  // namespace modeler
