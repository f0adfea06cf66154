#include "Shells.h"

#include <algorithm>
#include <numeric>

#include "Lists.h"
#include "Plane.h"
#include "Regions.h"
#include "Skin.h"

namespace modeler {

Sums& Sums::operator+=(const Sums& other) {
  volume += other.volume;
  area += other.area;
  corners += other.corners;
  box.Add(other.box);
  return *this;
}

Sums SumOf(const Face& face) {
  return {face.offset * face.moments.area / 3, face.moments.area, face.corners, face.box};
}

Sums SumUp(const FaceRef* begin, const FaceRef* end) {
  Sums sums;
  for (const FaceRef* face = begin; face != end; ++face) sums += SumOf(**face);
  return sums;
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
  for (FaceList& list : lists) {
    const Sums sums = SumUp(list);
    shells.push_back({std::move(list), sums});
  }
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
    if (shells[i].sums.volume > 0) lumps.push_back(i);
  // The smallest lump around a cavity is the one that it lies in.
  std::sort(lumps.begin(), lumps.end(),
            [&](int a, int b) { return shells[a].sums.volume < shells[b].sums.volume; });
  for (int i = 0; i < static_cast<int>(shells.size()); ++i) {
    outsides[i] = i;
    if (shells[i].sums.volume > 0) continue;
    const auto around = std::find_if(lumps.begin(), lumps.end(), [&](int lump) {
      return shells[lump].sums.volume > -shells[i].sums.volume &&
             (lumps.size() == 1 || (Touch(shells[i].sums.box, shells[lump].sums.box) &&
                                    LiesIn(shells[i].faces, shells[lump].faces)));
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
    body.faces.insert(body.faces.end(), std::make_move_iterator(shell.faces.begin()),
                      std::make_move_iterator(shell.faces.end()));
  const auto end = static_cast<std::uint32_t>(body.faces.size());
  body.shells.push_back({begin, end, static_cast<std::uint32_t>(domain), shell.sums});
  body.box.Add(shell.sums.box);
}

}  // namespace

Ref<Body> Assemble(std::vector<ShellFaces> shells, bool solid, int vertices, int openEdges) {
  const std::size_t count = shells.size();
  std::vector<int> outsides(count);
  std::iota(outsides.begin(), outsides.end(), 0);
  if (solid) outsides = FindOutsides(shells);
  const Lists<int> shellsOf = Sort(count, count, [&](int shell) { return outsides[shell]; });

  auto body = Make<Body>();
  body->solid = solid;
  int domains = 0, corners = 0;
  for (std::size_t outside = 0; outside < count; ++outside) {
    corners += shells[outside].sums.corners;
    if (shellsOf[outside].empty()) continue;
    Append(*body, shells[outside], domains);
    for (const int shell : shellsOf[outside])
      if (shell != static_cast<int>(outside)) Append(*body, shells[shell], domains);
    ++domains;
  }
  body->counts = {vertices, (corners + openEdges) / 2, static_cast<int>(body->faces.size()), domains};
  return body;
}

void SumUpShells(Body& body) {
  body.box = {};
  for (Shell& shell : body.shells) {
    shell.sums = SumUp(body.faces.data() + shell.begin, body.faces.data() + shell.end);
    body.box.Add(shell.sums.box);
  }
}

}  // namespace modeler
