// Faces with a common edge belong to the same set. In the end, each set is a shell.
#include "Shells.h"

#include <algorithm>

#include "Regions.h"
#include "Skin.h"

namespace modeler {

namespace {

constexpr double Endless = std::numeric_limits<double>::infinity();
constexpr Box Everywhere{{-Endless, -Endless, -Endless}, {Endless, Endless, Endless}};

// Puts faces into one set when they are connected over edges whose own boxes touch this box.
Sets FindShells(const Skin& skin, const Box& box) {
  Sets sets(skin.normals.size());
  for (const Side& side : skin.sides) {
    if (side.partner < 0) continue;
    if (Touch(BoxOf(skin.points[side.from], skin.points[side.to]), box))
      sets.Join(side.face, skin.sides[side.partner].face);
  }
  return sets;
}

bool HangTogether(const Skin& skin, const Box& box) {
  Sets sets = FindShells(skin, box);
  for (int i = 1; i < static_cast<int>(skin.normals.size()); ++i)
    if (sets.Of(i) != sets.Of(0)) return false;
  return !skin.normals.empty();
}

}  // namespace

std::vector<FaceList> SplitIntoShells(const FaceList& faces) {
  Sets sets = FindShells(Skin(faces), Everywhere);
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

bool HangTogether(const Skin& skin) { return HangTogether(skin, Everywhere); }

// Only edges at the box count, as FacesIn may leave out faces at edges farther away.
bool HangTogether(const Tree& loops, const Box& box) { return HangTogether(Skin(FacesIn(loops, box)), box); }

int CountLumps(const Body& body) {
  if (body.lumps == 0) {
    const std::vector<FaceList> shells = SplitIntoShells(Faces(body));
    const auto isLump = [&](const FaceList& shell) { return !body.solid || VolumeOf(shell) > 0; };
    body.lumps = static_cast<int>(std::ranges::count_if(shells, isLump));
  }
  return body.lumps;
}

}  // namespace modeler
