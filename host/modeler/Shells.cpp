#include "Shells.h"

#include <algorithm>
#include <numeric>

#include "Plane.h"
#include "Regions.h"
#include "Skin.h"

namespace modeler {

ShellFaces::ShellFaces(FaceList list) : faces(std::move(list)) {
  const Vector origin = faces.front()->box.low;  // near, so that little is lost when the sum is small
  for (const FaceRef& face : faces) {
    volume -= Height(*face, origin) * face->moments.area / 3;
    area += face->moments.area;
    corners += face->corners;
    box.Add(face->box);
  }
}

std::vector<ShellFaces> Connect(const FaceList& faces) {
  const Skin skin(faces);
  Sets sets(faces.size());
  for (const Side& side : skin.sides)
    if (side.partner >= 0) sets.Join(side.face, skin.sides[side.partner].face);
  std::vector<FaceList> lists;
  std::vector<int> shellOf(faces.size(), -1);
  for (int i = 0; i < static_cast<int>(faces.size()); ++i) {
    int& shell = shellOf[sets.Of(i)];
    if (shell < 0) {
      shell = static_cast<int>(lists.size());
      lists.emplace_back();
    }
    lists[shell].push_back(faces[i]);
  }
  std::vector<ShellFaces> shells;
  for (FaceList& list : lists) shells.emplace_back(std::move(list));
  return shells;
}

namespace {

// Whether most of the skin lies in the material behind the other one. They may touch, so one point won't do.
bool LiesIn(const FaceList& shell, const FaceList& other) {
  int inside = 0, outside = 0;
  for (std::size_t i = 0; i < std::min<std::size_t>(shell.size(), 9); ++i) {
    const std::vector<Vector>& points = shell[i]->loops.front()->points;
    ++(InMaterial(other.data(), other.data() + other.size(), (points[0] + points[1]) / 2) ? inside : outside);
  }
  return inside > outside;
}

// Tells for each shell of a solid which shell is the outside of its lump.
std::vector<int> FindOutsides(const std::vector<ShellFaces>& shells) {
  std::vector<int> lumps, outsides(shells.size());
  for (int i = 0; i < static_cast<int>(shells.size()); ++i)
    if (shells[i].volume > 0) lumps.push_back(i);
  // The smallest lump around a cavity is the one that it lies in.
  std::sort(lumps.begin(), lumps.end(), [&](int a, int b) { return shells[a].volume < shells[b].volume; });
  for (int i = 0; i < static_cast<int>(shells.size()); ++i) {
    outsides[i] = i;
    if (shells[i].volume > 0) continue;
    const auto around = std::find_if(lumps.begin(), lumps.end(), [&](int lump) {
      return shells[lump].volume > -shells[i].volume &&
             (lumps.size() == 1 || LiesIn(shells[i].faces, shells[lump].faces));
    });
    if (around == lumps.end()) throw Fault("A shell of a solid is turned inside out.", shells[i].faces);
    outsides[i] = *around;
  }
  return outsides;
}

void Append(Body& body, ShellFaces& shell, int domain) {
  const auto begin = static_cast<std::uint32_t>(body.faces.size());
  if (body.faces.empty())
    body.faces = std::move(shell.faces);
  else
    body.faces.insert(body.faces.end(), shell.faces.begin(), shell.faces.end());
  const auto end = static_cast<std::uint32_t>(body.faces.size());
  body.shells.push_back({begin, end, static_cast<std::uint32_t>(domain)});
  body.box.Add(shell.box);
}

}  // namespace

Ref<Body> Assemble(std::vector<ShellFaces> shells, bool solid, int vertices, int openEdges) {
  const int count = static_cast<int>(shells.size());
  std::vector<int> outsides(shells.size());
  std::iota(outsides.begin(), outsides.end(), 0);
  if (solid) outsides = FindOutsides(shells);

  auto body = Make<Body>();
  body->solid = solid;
  int domains = 0, corners = 0;
  for (int i = 0; i < count; ++i) {
    corners += shells[i].corners;
    if (outsides[i] != i) continue;
    Append(*body, shells[i], domains);
    for (int cavity = 0; cavity < count; ++cavity)
      if (cavity != i && outsides[cavity] == i) Append(*body, shells[cavity], domains);
    ++domains;
  }
  body->counts = {vertices, (corners + openEdges) / 2, static_cast<int>(body->faces.size()), domains};
  return body;
}

}  // namespace modeler
