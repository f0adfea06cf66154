// Repeats an operation whose bodies have changed a little since. The old result changes only where they did.
//
// The loops that differ are gathered into places. Where the second body has no material and hasn't changed,
// the old result changes just as the first body did. At any other place, Remove is done again in a window
// around the change. Anything else is done in full: Intersect, for example, or Add when the second body has
// changed.
#include <algorithm>
#include <ranges>

#include "Combine.h"
#include "Plane.h"
#include "Shells.h"

namespace modeler {

namespace {

// Makes a solid block. Its faces need no names, as none of them stays in a result.
BodyRef MakeBlock(const Box& box) {
  const auto& [a, b] = box;
  return MakePolyhedron(
      {{a.x, a.y, a.z},
       {b.x, a.y, a.z},
       {a.x, b.y, a.z},
       {b.x, b.y, a.z},
       {a.x, a.y, b.z},
       {b.x, a.y, b.z},
       {a.x, b.y, b.z},
       {b.x, b.y, b.z}},
      {{{0, 2, 3, 1}}, {{4, 5, 7, 6}}, {{0, 1, 5, 4}}, {{2, 6, 7, 3}}, {{0, 4, 6, 2}}, {{1, 3, 7, 5}}},
      std::vector<std::string>(6));
}

// Whether the box lies outside the body, and not near the box of any of its loops.
bool IsAway(const Body& body, const Box& box) {
  bool touches = false;
  body.loops.ForEachIn(Grown(box, 100 * Tolerance), [&](const LoopRef&) { touches = true; });
  return !touches && !InMaterial(body.loops, (box.low + box.high) / 2);
}

// A place where the bodies have changed: the box around the change, the loops that the first body lost or got
// there, and whether the second one is as before.
struct ChangedPlace {
  Box box;
  Tree::Difference firstDifference;
  bool isSecondSame = true;
};

double SizeOf(const Box& box) { return Length(box.high - box.low); }

// Returns the box with some room around it. Places whose boxes touch when they have this room are merged.
Box WithRoom(const Box& box) { return Grown(box, 0.2 * SizeOf(box)); }

void MergePlace(ChangedPlace& place, ChangedPlace&& other) {
  place.box.Add(other.box);
  std::ranges::move(other.firstDifference.removedLoops,
                    std::back_inserter(place.firstDifference.removedLoops));
  std::ranges::move(other.firstDifference.addedLoops, std::back_inserter(place.firstDifference.addedLoops));
  place.isSecondSame &= other.isSecondSame;
}

// Adds a place. It is merged with all those near it, which makes it larger, so that it may reach still
// others.
void AddPlace(ChangedPlace place, std::vector<ChangedPlace>& places) {
  for (std::size_t i = 0; i < places.size();) {
    if (!Touch(WithRoom(place.box), WithRoom(places[i].box))) {
      ++i;
      continue;
    }
    MergePlace(place, std::move(places[i]));
    std::swap(places[i], places.back());
    places.pop_back();
    i = 0;
  }
  places.push_back(std::move(place));
}

// Returns the box around the part in which two loops differ. Nothing when they don't share one Plane object,
// or when their lists of points neither begin nor end alike.
std::optional<Box> BoxOfBend(const Loop& loop, const Loop& other) {
  if (loop.plane != other.plane) return {};
  const auto &a = loop.points, &b = other.points;
  const auto equalAtStart = std::ranges::mismatch(a, b).in1 - a.begin();
  const auto equalAtEnd =
      std::min(std::ranges::mismatch(a | std::views::reverse, b | std::views::reverse).in1 - a.rbegin(),
               std::min(std::ssize(a), std::ssize(b)) - equalAtStart);
  if (equalAtStart + equalAtEnd == 0) return {};
  Box box;
  // The part includes the two equal points between which the loops differ.
  for (const auto* points : {&a, &b}) {
    const auto count = std::ssize(*points);
    for (auto i = equalAtStart - 1; i <= count - equalAtEnd; ++i) box.Add((*points)[(i + count) % count]);
  }
  return box;
}

// Whether the loop shares a corner in the box with another loop of the same origin (Loop.h), which may bound
// the same face. Then the whole loop counts as changed, not just the part that differs: how two such loops
// divide the face depends on all points where they touch.
bool TouchesOtherLoop(const LoopRef& loop, const Box& box, const Tree& loops) {
  bool isTouched = false;
  loops.ForEachIn(box, [&](const LoopRef& other) {
    if (other == loop || other->plane->origin != loop->plane->origin) return;
    isTouched |= std::ranges::any_of(other->points, [&](const Vector& point) {
      return Holds(box, point) && std::ranges::count(loop->points, point) > 0;
    });
  });
  return isTouched;
}

// Gathers the places where the bodies have changed. Where a loop of the first body has changed only in one
// part (a bend), just this part counts. If another loop of the same origin touches it there, the whole loop
// counts.
std::vector<ChangedPlace> FindChangedPlaces(const Tree& before, const Tree& after,
                                            Tree::Difference firstDifference,
                                            const Tree::Difference& secondDifference) {
  std::vector<ChangedPlace> places;
  for (const LoopRef& loop : firstDifference.removedLoops) {
    std::optional<Box> bendBox;
    // Looks for the added loop that differs from this one only at a bend. No other loop of their origin may
    // touch them there.
    const auto bentLoop = std::ranges::find_if(firstDifference.addedLoops, [&](const LoopRef& other) {
      bendBox = BoxOfBend(*loop, *other);
      return bendBox && !TouchesOtherLoop(loop, *bendBox, before) &&
             !TouchesOtherLoop(other, *bendBox, after);
    });
    ChangedPlace place{loop->box, {{loop}, {}}};
    if (bentLoop != firstDifference.addedLoops.end()) {
      place = {*bendBox, {{loop}, {*bentLoop}}};
      firstDifference.addedLoops.erase(bentLoop);
    }
    AddPlace(std::move(place), places);
  }
  for (const LoopRef& loop : firstDifference.addedLoops) AddPlace({loop->box, {{}, {loop}}}, places);
  for (const Loops* loops : {&secondDifference.removedLoops, &secondDifference.addedLoops})
    for (const LoopRef& loop : *loops) AddPlace({loop->box, {}, false}, places);
  return places;
}

// Changes the old result at these places as the first body has changed. Null when the result lacks a loop
// that the first body lost there, or when no loops are left.
BodyRef CarryOver(const std::vector<ChangedPlace>& places, const Work& formerWork, const BodyRef& first) {
  const BodyRef& result = formerWork.result;
  ChangedPlace allPlaces;
  for (ChangedPlace place : places) MergePlace(allPlaces, std::move(place));
  std::optional<Tree> loops = result->loops.Exchange(std::move(allPlaces.firstDifference.removedLoops),
                                                     std::move(allPlaces.firstDifference.addedLoops));
  if (!loops || loops->Count() == 0) return {};
  const Ref<Body> newResult = Make<Body>(std::move(*loops), true, true);
  // There are as many lumps as before if the faces at each place hang together, before and after. The same is
  // true of a sum whose first body was and is a single lump: this lump touches the same lumps of the second
  // body as before. Else the lumps are counted when somebody asks.
  const bool isSumWithOne =
      formerWork.operation == Operation::Add && formerWork.first->lumps == 1 && first->lumps == 1;
  const auto hangTogether = [&](const ChangedPlace& place) {
    return HangTogether(result->loops, place.box) && HangTogether(newResult->loops, place.box);
  };
  if (isSumWithOne || (result->lumps > 0 && std::ranges::all_of(places, hangTogether)))
    newResult->lumps = result->lumps;
  return newResult;
}

// Whether the result has points on the sides of the window: traces of the cut along them.
bool LeavesTraces(const Box& window, const Body& result) {
  const Box innerBox = Grown(window, -2 * Tolerance), outerBox = Grown(window, 2 * Tolerance);
  const auto isOnSide = [&](const Vector& point) {
    return Holds(outerBox, point) && !Holds(innerBox, point);
  };
  bool hasTraces = false;
  result.loops.ForEachIn(
      outerBox, [&](const LoopRef& loop) { hasTraces |= std::ranges::any_of(loop->points, isOnSide); });
  return hasTraces;
}

// Removes the second body from the first one again, but only inside the window. Outside it the old result
// stays. Nothing when that isn't possible.
std::optional<BodyRef> RemoveAgainIn(const Box& window, const BodyRef& result, const BodyRef& first,
                                     const BodyRef& second) {
  const BodyRef block = MakeBlock(window);
  const std::optional<BodyRef> resultOutside = CombineCleanly(result, block, Operation::Remove);
  const std::optional<BodyRef> firstInside = CombineCleanly(first, block, Operation::Intersect);
  if (!resultOutside || !firstInside) return {};
  // The steps below need a body on each side: what the result has outside the window, and what the first body
  // has inside it.
  if (!*resultOutside || !*firstInside) return {};
  const std::optional<BodyRef> newInside = CombineCleanly(*firstInside, second, Operation::Remove);
  if (!newInside) return {};
  // Counting the lumps of this small piece can save counting those of the whole result.
  if (*newInside) CountLumps(**newInside);
  const std::optional<BodyRef> newResult =
      *newInside ? CombineCleanly(*resultOutside, *newInside, Operation::Add) : resultOutside;
  return newResult && !LeavesTraces(window, **newResult) ? newResult : std::nullopt;
}

// Changes the result at one place. Null when that isn't possible.
BodyRef RemoveAgainAt(const ChangedPlace& place, const BodyRef& result, const BodyRef& first,
                      const BodyRef& second) {
  // The box has to hold the whole of each loop that was lost or added, as its face may now be divided
  // differently.
  Box box = place.box;
  for (const Loops* loops : {&place.firstDifference.removedLoops, &place.firstDifference.addedLoops})
    for (const LoopRef& loop : *loops) box.Add(loop->box);
  // The window is the box with some room around it: a fraction of the box's size. Uneven fractions keep the
  // sides of the window off the faces of most bodies. If the first one doesn't work, the second may.
  for (const double part : {0.0713, 0.1931}) {
    if (const auto newResult = RemoveAgainIn(Grown(box, part * SizeOf(box)), result, first, second))
      return *newResult;
  }
  return {};
}

// Changes the old result only at these places. Null when that isn't possible.
BodyRef CombineAgainAt(std::vector<ChangedPlace> places, const Work& formerWork, const BodyRef& first,
                       const BodyRef& second) {
  // Where the second body is as before, and the place lies away from it, the old result changes just as the
  // first body did. All other places have to be repeated.
  const auto firstToRepeat = std::ranges::partition(
      places, [&](const ChangedPlace& place) { return place.isSecondSame && IsAway(*second, place.box); });
  const std::vector<ChangedPlace> placesToRepeat(firstToRepeat.begin(), firstToRepeat.end());
  places.erase(firstToRepeat.begin(), firstToRepeat.end());
  // Only Remove can be repeated at a single place.
  if (!placesToRepeat.empty() && formerWork.operation != Operation::Remove) return {};
  BodyRef result = places.empty() ? formerWork.result : CarryOver(places, formerWork, first);
  for (const ChangedPlace& place : placesToRepeat) {
    if (result) result = RemoveAgainAt(place, result, first, second);
  }
  return result;
}

// Replaces new loops by former ones that have the same points and the same Plane object, so that whoever
// compares both results finds no difference there. Changes nothing when more than `mostLoops` loops differ.
BodyRef WithFormerLoops(const BodyRef& result, const Body& formerResult, std::size_t mostLoops) {
  const auto difference = result ? Tree::Compare(formerResult.loops, result->loops, mostLoops) : std::nullopt;
  if (!difference) return result;
  Loops removedLoops, addedLoops;
  for (const LoopRef& newLoop : difference->addedLoops)
    for (const LoopRef& formerLoop : difference->removedLoops) {
      if (newLoop->plane != formerLoop->plane || newLoop->points != formerLoop->points) continue;
      removedLoops.push_back(newLoop);
      addedLoops.push_back(formerLoop);
    }
  const Ref<Body> sharingResult =
      Make<Body>(*result->loops.Exchange(std::move(removedLoops), std::move(addedLoops)), true, true);
  sharingResult->lumps = result->lumps;
  return sharingResult;
}

}  // namespace

BodyRef CombineAgain(const Work& formerWork, const BodyRef& first, const BodyRef& second) {
  // Only the former result of two bodies can be changed. Without `first` or `second`, Combine throws a Fault.
  if (!first || !second || !formerWork.first || !formerWork.second || !formerWork.result)
    return Combine(first, second, formerWork.operation);
  // The time for the full operation grows with the smaller body. When more than `mostLoops` loops differ, the
  // full operation is usually quicker than a change of the old result.
  const int smallerCount = std::min(first->loops.Count(), second->loops.Count());
  const std::size_t mostLoops = 32 + static_cast<std::size_t>(smallerCount) / 8;
  const auto firstDifference = Tree::Compare(formerWork.first->loops, first->loops, mostLoops);
  const auto secondDifference =
      firstDifference ? Tree::Compare(formerWork.second->loops, second->loops, mostLoops) : std::nullopt;
  if (!secondDifference) return Combine(first, second, formerWork.operation);
  if (firstDifference->Count() + secondDifference->Count() == 0) return formerWork.result;
  if (formerWork.operation != Operation::Intersect) {
    std::vector<ChangedPlace> places =
        FindChangedPlaces(formerWork.first->loops, first->loops, *firstDifference, *secondDifference);
    if (BodyRef result = CombineAgainAt(std::move(places), formerWork, first, second)) return result;
  }
  const BodyRef result = Combine(first, second, formerWork.operation);
  // With the former loops in the result, the operations that get it next find fewer differences. Where only
  // the first body has changed, looking for former loops saves no time.
  return secondDifference->Count() > 0 ? WithFormerLoops(result, *formerWork.result, mostLoops) : result;
}

}  // namespace modeler
