// Checks whether a body is valid: first that the shells of a solid are closed, and its cavities lie in its
// lumps, then each face by itself.
#include "Check.h"

#include <algorithm>

#include "Plane.h"
#include "Shells.h"
#include "Skin.h"

namespace modeler {

namespace {

// An edge from (au, av) to (bu, bv), in the two coordinates that the view of its face shows.
struct FlatEdge {
  double au, av, bu, bv;
  double Low() const { return std::min(au, bu); }
  double High() const { return std::max(au, bu); }
};

// How far the point lies to the left of the edge.
double LeftOf(const FlatEdge& edge, double u, double v) {
  const double du = edge.bu - edge.au, dv = edge.bv - edge.av;
  return (du * (v - edge.av) - dv * (u - edge.au)) / std::hypot(du, dv);
}

// Whether the ends of the other edge clearly lie on different sides of this one.
bool Separates(const FlatEdge& edge, const FlatEdge& other) {
  const double a = LeftOf(edge, other.au, other.av), b = LeftOf(edge, other.bu, other.bv);
  return std::min(a, b) < -Flatness && std::max(a, b) > Flatness;
}

// Whether edges of the face cross. They are sorted along one axis, so that each is compared only with the few
// that overlap it there.
bool CrossesItself(const Face& face) {
  const View view = ViewAgainst(face.normal);
  std::vector<FlatEdge> edges;
  for (const LoopRef& loop : face.loops) {
    const Vector* a = &loop->points.back();
    for (const Vector& b : loop->points) {
      edges.push_back({a->*view.u, a->*view.v, b.*view.u, b.*view.v});
      a = &b;
    }
  }
  std::sort(edges.begin(), edges.end(),
            [](const FlatEdge& a, const FlatEdge& b) { return a.Low() < b.Low(); });
  for (std::size_t i = 0; i < edges.size(); ++i)
    for (std::size_t j = i + 1; j < edges.size() && edges[j].Low() <= edges[i].High(); ++j)
      if (Separates(edges[i], edges[j]) && Separates(edges[j], edges[i])) return true;
  return false;
}

// Tells what is wrong with the face by itself; null when it is valid.
const char* FaultOf(const Face& face) {
  if (face.loops.empty()) return "A face has no border.";
  const View view = ViewAgainst(face.normal);
  for (const LoopRef& loop : face.loops) {
    if (loop->points.size() < 3) return "A face has a loop of less than three points.";
    for (const Vector& point : loop->points)  // written so that NaN fails, too
      if (!(std::abs(Height(face, point)) <= Flatness)) return "A face is not plane.";
    const bool isOuter = loop == face.loops.front();
    if (isOuter != (loop->moments.area > 0)) return "A loop of a face runs the wrong way round.";
    if (!isOuter && !Surrounds(*face.loops.front(), view, *loop)) return "A hole lies outside its face.";
  }
  return CrossesItself(face) ? "The border of a face crosses itself." : nullptr;
}

// Whether the shell lies in the material of the other shell. Several points are tested, as any of them may
// lie where both touch.
bool LiesIn(const FaceList& shell, const Tree& other) {
  if (!Touch(shell.front()->box, other.GetBox())) return false;
  int pointsInside = 0, pointsOutside = 0;
  for (std::size_t i = 0; i < std::min<std::size_t>(shell.size(), 9); ++i) {
    const std::vector<Vector>& points = shell[i]->loops.front()->points;
    ++(InMaterial(other, (points[0] + points[1]) / 2) ? pointsInside : pointsOutside);
  }
  return pointsInside > pointsOutside;
}

// Checks whether the faces close, and whether each cavity lies in a lump.
std::optional<Finding> ExamineShells(const FaceList& faces) {
  const Skin skin(faces);
  Finding finding{"The faces of a solid are not closed.", {}};
  // The sides of a face follow each other, so each open face is listed once.
  for (const Side& side : skin.sides)
    if (side.partner < 0 && (finding.faces.empty() || finding.faces.back() != faces[side.face]))
      finding.faces.push_back(faces[side.face]);
  if (!finding.faces.empty()) return finding;

  // A shell with a negative volume is a cavity. It has to lie in the material of a lump.
  std::vector<Tree> lumps;
  std::vector<FaceList> cavities;
  for (FaceList& shell : SplitIntoShells(faces)) {
    if (VolumeOf(shell) > 0)
      lumps.emplace_back(LoopsOf(shell));
    else
      cavities.push_back(std::move(shell));
  }
  for (const FaceList& cavity : cavities)
    if (std::ranges::none_of(lumps, [&](const Tree& lump) { return LiesIn(cavity, lump); }))
      return Finding{"A shell of a solid is turned inside out.", cavity};
  return {};
}

}  // namespace

std::optional<Finding> Examine(const FaceList& faces, bool isSolid) {
  if (faces.empty()) return Finding{"The body has no faces.", {}};
  if (isSolid)
    if (std::optional<Finding> finding = ExamineShells(faces)) return finding;
  for (const FaceRef& face : faces)
    if (const char* reason = FaultOf(*face)) return Finding{reason, {face}};
  return {};
}

std::optional<std::string> CheckFully(const Body& body) {
  const std::optional<Finding> finding = Examine(Faces(body), body.solid);
  return finding ? std::optional(finding->reason) : std::nullopt;
}

std::optional<std::string> WhatIsWrong(const Body& body) {
  return body.sound ? std::nullopt : CheckFully(body);
}

}  // namespace modeler
