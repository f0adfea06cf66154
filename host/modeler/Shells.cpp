#include "Shells.h"

#include <algorithm>

#include "Regions.h"
#include "Skin.h"

namespace modeler {

namespace {

// One for all faces that hang together over edges that pass the test.
template <class Test>
Sets FindShells(const FaceList& faces, Test takes) {
  const Skin skin(faces);
  Sets sets(faces.size());
  for (const Side& side : skin.sides)
    if (side.partner >= 0 && takes(skin.points[side.from], skin.points[side.to]))
      sets.Join(side.face, skin.sides[side.partner].face);
  return sets;
}

}  // namespace

std::vector<FaceList> Connect(const FaceList& faces) {
  Sets sets = FindShells(faces, [](const Vector&, const Vector&) { return true; });
  std::vector<FaceList> shells;
  std::vector<int> shellOf(faces.size(), -1);
  for (int i = 0; i < static_cast<int>(faces.size()); ++i) {
    int& shell = shellOf[sets.Of(i)];
    if (shell < 0) {
      shell = static_cast<int>(shells.size());
      shells.emplace_back();
    }
    shells[shell].push_back(faces[i]);
  }
  return shells;
}

double VolumeOf(const FaceList& shell) {
  double volume = 0;
  for (const FaceRef& face : shell) volume += face->offset * face->moments.area / 3;
  return volume;
}

// Farther away an edge may have more faces than those at hand.
bool HangTogether(const Tree& loops, const Box& box) {
  const FaceList faces = FacesIn(loops, box);
  Sets sets = FindShells(faces, [&](const Vector& from, const Vector& to) {
    Box edge{from, from};
    edge.Add(to);
    return Touch(edge, box);
  });
  for (int i = 1; i < static_cast<int>(faces.size()); ++i)
    if (sets.Of(i) != sets.Of(0)) return false;
  return !faces.empty();
}

int CountLumps(const Body& body) {
  if (body.lumps == 0) {
    const std::vector<FaceList> shells = Connect(Faces(body));
    const auto isLump = [&](const FaceList& shell) { return !body.solid || VolumeOf(shell) > 0; };
    body.lumps = static_cast<int>(std::ranges::count_if(shells, isLump));
  }
  return body.lumps;
}

}  // namespace modeler
