// Boolean operations on solids, in four steps, each in a file of its own:
// - Contact finds where the two skins meet and cuts the faces there,
// - Regions tells for each piece of a face whether it lies inside the other body,
// - Join makes new loops of the pieces that stay,
// - and this file puts them in the place of the old loops.
//
// Unless shapes almost touch, hardly anything is computed for faces away from the contact. So the time of an
// operation mostly depends on how complex the bodies are around the contact.
//
// Shapes that almost touch can mislead these steps. For them, Align first closes the gaps between planes.
// Regions and a full check of the result find mistakes. Then the operation starts again with another
// tolerance. When none helps, it fails rather than give a wrong result.
#include "Combine.h"

#include <algorithm>

#include "Align.h"
#include "Check.h"
#include "Join.h"
#include "Shells.h"

namespace modeler {

namespace {

// For each operation: what stays of the first body, what stays of the second one, and whether the faces of
// the second one are turned round. The columns tell where a piece of a face lies: outside or inside the other
// body, or on a face of it that looks the same way or the opposite way.
//                           outside inside  same  opposite
constexpr Choice Choices[] = {
    {{{true, false, true, false}, {true, false, false, false}}, false},   // Add
    {{{true, false, false, true}, {false, true, false, false}}, true},    // Remove
    {{{false, true, true, false}, {false, true, false, false}}, false}};  // Intersect

void SortByAddress(Loops& loops) { std::ranges::sort(loops, {}, &LoopRef::get); }

// The loops that aren't among the others. Both lists are sorted by address.
Loops Without(const Loops& loops, const Loops& others) {
  Loops rest;
  std::ranges::set_difference(loops, others, std::back_inserter(rest), {}, &LoopRef::get, &LoopRef::get);
  return rest;
}

// Makes the loops of the result: the joined ones take the place of those near the contact.
Tree PutLoopsTogether(const Body* const (&bodies)[2], const Choice& choice, const Contact& contact,
                      Loops joinedLoops) {
  SortByAddress(joinedLoops);
  if (!choice.KeepsOutside(0)) return Tree(std::move(joinedLoops));  // Intersect keeps only these
  Loops nearLoops[2];
  for (const NearFace& face : contact.faces)
    std::ranges::copy(face.face->loops, std::back_inserter(nearLoops[face.body]));
  for (Loops& loops : nearLoops) SortByAddress(loops);
  // The result of Remove is made from the first body, that of Add from the larger one. Add then takes over
  // the loops of the smaller one that are far from the contact.
  const int largerBody = choice.KeepsOutside(1) && bodies[1]->loops.Count() > bodies[0]->loops.Count();
  Loops newLoops = Without(joinedLoops, nearLoops[largerBody]);
  if (choice.KeepsOutside(1)) {
    Loops loopsOfSmaller;
    bodies[1 - largerBody]->loops.ForEach([&](const LoopRef& loop) { loopsOfSmaller.push_back(loop); });
    SortByAddress(loopsOfSmaller);
    std::ranges::copy(Without(loopsOfSmaller, nearLoops[1 - largerBody]), std::back_inserter(newLoops));
  }
  return *bodies[largerBody]->loops.Exchange(Without(nearLoops[largerBody], joinedLoops),
                                             std::move(newLoops));
}

// Returns the loops without those of flat lumps and flat cavities. Flat means: on average, at most twice as
// thick as the tolerance.
Tree WithoutFlatLumps(const Tree& loops) {
  Loops flatLoops;
  for (const FaceList& shell : SplitIntoShells(FacesIn(loops, loops.GetBox()))) {
    double area = 0;
    for (const FaceRef& face : shell) area += face->moments.area;
    if (std::abs(VolumeOf(shell)) <= Tolerance * area)
      std::ranges::copy(LoopsOf(shell), std::back_inserter(flatLoops));
  }
  return *loops.Exchange(std::move(flatLoops), {});
}

// Tells how many lumps, that is separate pieces, the result has. 0 when they have to be counted.
int LumpsOf(const Body& first, const Body& second, Operation operation, const Contact& contact,
            const Regions& regions, const Tree& result) {
  const bool isSum = operation == Operation::Add;
  if (operation == Operation::Intersect || first.lumps == 0 || (isSum && second.lumps == 0)) return 0;
  const auto hangsTogether = [&](const Tree& loops) { return HangTogether(loops, contact.contactBox); };
  if (!contact.isRough) {
    const bool areApart =
        std::ranges::all_of(regions.places, [](Place place) { return place == Place::Outside; });
    if (areApart) return first.lumps + (isSum ? second.lumps : 0);
    // Two single lumps that aren't apart become one. A single lump that is cut can fall apart only at the
    // contact, so it's still one if all hangs together there.
    if (first.lumps == 1 && (isSum ? second.lumps == 1 : hangsTogether(result))) return 1;
  }
  // When the faces around the contact hang together in each body and in the sum, only one lump of each body
  // lies there, and these two have become one.
  return isSum && hangsTogether(first.loops) && hangsTogether(second.loops) && hangsTogether(result)
             ? first.lumps + second.lumps - 1
             : 0;
}

// Does the operation with one tolerance, once the contact is found. Null when nothing is left. Throws Unclear
// when a step can't decide, or when a check finds the result invalid.
BodyRef Combine(const Body& first, const Body& second, Operation operation, const Contact& contact,
                double tolerance) {
  const Choice& choice = Choices[static_cast<int>(operation) - 1];
  const Regions regions = FindRegions(contact, first, second, tolerance);
  Tree loops =
      PutLoopsTogether({&first, &second}, choice, contact, JoinRegions(contact, regions, choice, tolerance));
  // Shapes that almost touch may have misled the steps before.
  if (contact.isRough) loops = WithoutFlatLumps(loops);
  if (loops.Count() == 0) return {};
  if (contact.isRough && Examine(FacesIn(loops, loops.GetBox()), true)) throw Unclear();
  const Ref<Body> body = Make<Body>(std::move(loops), true, true);
  body->lumps = LumpsOf(first, second, operation, contact, regions, body->loops);
  return body;
}

}  // namespace

std::optional<BodyRef> CombineCleanly(const BodyRef& first, const BodyRef& second, Operation operation) {
  const Contact contact = FindContact(*first, *second, Tolerance);
  if (contact.isRough) return {};
  try {
    return Combine(*first, *second, operation, contact, Tolerance);
  } catch (const Unclear&) {
    return {};
  }
}

BodyRef Combine(const BodyRef& first, const BodyRef& second, Operation operation) {
  if (!first || !second || !first->solid || !second->solid) throw Fault("Only solids can be combined.");
  if (const std::optional<BodyRef> clean = CombineCleanly(first, second, operation)) return *clean;

  const BodyRef aligned = Align(*first, second);
  // The usual tolerance comes first, then larger and smaller ones, ever farther from it.
  for (const double factor : {1.0, 3.0, 0.3, 10.0, 0.1, 0.03}) {
    try {
      const double tolerance = factor * Tolerance;
      return Combine(*first, *aligned, operation, FindContact(*first, *aligned, tolerance), tolerance);
    } catch (const Unclear&) {
    }
  }
  FaceList nearFaces;
  for (const NearFace& nearFace : FindContact(*first, *aligned, Tolerance).faces)
    nearFaces.push_back(nearFace.face);
  throw Fault("The bodies almost touch, so that no clean result can be made.", std::move(nearFaces));
}

}  // namespace modeler
