// Boolean operations on solids, in four steps, each in a file of its own:
// - Contact finds where the two skins meet and cuts the faces there,
// - Regions tells for each piece of a face whether it lies inside the other body,
// - Join makes new loops of the pieces that stay,
// - and here they take the place of the old ones.
//
// Nobody looks at what lies farther away, so an operation costs as much as its surroundings are complex.
//
// Shapes that almost touch can confuse these steps. So Align closes the gaps between planes first, Regions
// and the full check of the result hold against what a mistake would give, and then the operation starts
// again with another tolerance. When none helps it fails: a wrong result never leaves it.
#include "Combine.h"

#include <algorithm>

#include "Align.h"
#include "Check.h"
#include "Join.h"
#include "Shells.h"

namespace modeler {

namespace {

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

// The loops of the result: those near the contact give way to the joined ones.
Tree PutTogether(const Body* const (&bodies)[2], const Choice& choice, const Contact& contact, Loops joined) {
  SortByAddress(joined);
  if (!choice.KeepsOutside(0)) return Tree(std::move(joined));
  Loops near[2];
  for (const NearFace& face : contact.faces)
    std::ranges::copy(face.face->loops, std::back_inserter(near[face.body]));
  for (Loops& loops : near) SortByAddress(loops);
  // The far loops of the smaller body move to the larger one.
  const int larger = choice.KeepsOutside(1) && bodies[1]->loops.Count() > bodies[0]->loops.Count();
  Loops come = Without(joined, near[larger]);
  if (choice.KeepsOutside(1)) {
    Loops all;
    bodies[1 - larger]->loops.ForEach([&](const LoopRef& loop) { all.push_back(loop); });
    SortByAddress(all);
    std::ranges::copy(Without(all, near[1 - larger]), std::back_inserter(come));
  }
  return *bodies[larger]->loops.Exchange(Without(near[larger], joined), std::move(come));
}

// A lump that is thinner than the tolerance everywhere counts as nothing.
Tree WithoutFlatLumps(const Tree& loops) {
  Loops flat;
  for (const FaceList& shell : Connect(FacesIn(loops, loops.GetBox()))) {
    double area = 0;
    for (const FaceRef& face : shell) area += face->moments.area;
    if (std::abs(VolumeOf(shell)) <= Tolerance * area)
      std::ranges::copy(LoopsOf(shell), std::back_inserter(flat));
  }
  return *loops.Exchange(std::move(flat), {});
}

// How many lumps the result has, as far as the contact tells; 0 when they have to be counted.
int LumpsOf(const Body& first, const Body& second, Operation operation, const Contact& contact,
            const Regions& regions, const Tree& result) {
  const bool isSum = operation == Operation::Add;
  if (operation == Operation::Intersect || first.lumps == 0 || (isSum && second.lumps == 0)) return 0;
  const auto hangsTogether = [&](const Tree& loops) { return HangTogether(loops, contact.region); };
  if (!contact.isRough) {
    const bool areApart =
        std::ranges::all_of(regions.places, [](Place place) { return place == Place::Outside; });
    if (areApart) return first.lumps + (isSum ? second.lumps : 0);
    // Each piece that a cut leaves of a single lump reaches the contact.
    if (first.lumps == 1 && (isSum ? second.lumps == 1 : hangsTogether(result))) return 1;
  }
  // Two lumps become one where all that lies around the contact hangs together, before and after.
  return isSum && hangsTogether(first.loops) && hangsTogether(second.loops) && hangsTogether(result)
             ? first.lumps + second.lumps - 1
             : 0;
}

BodyRef Combine(const Body& first, const Body& second, Operation operation, const Contact& contact,
                double tolerance) {
  const Choice& choice = Choices[static_cast<int>(operation) - 1];
  const Regions regions = FindRegions(contact, first, second, tolerance);
  Tree loops =
      PutTogether({&first, &second}, choice, contact, JoinRegions(contact, regions, choice, tolerance));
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
  for (const double factor : {1.0, 3.0, 0.3, 10.0, 0.1, 0.03}) {
    try {
      const double tolerance = factor * Tolerance;
      return Combine(*first, *aligned, operation, FindContact(*first, *aligned, tolerance), tolerance);
    } catch (const Unclear&) {
    }
  }
  FaceList at;
  for (const NearFace& near : FindContact(*first, *aligned, Tolerance).faces) at.push_back(near.face);
  throw Fault("The bodies almost touch, so that no clean result can be made.", std::move(at));
}

}  // namespace modeler
