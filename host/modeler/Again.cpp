// An operation that was done before, with inputs that differ a little by now.
//
// The loops that differ tell where, in places that are dealt with one by one; one that bends differs only at
// the bend. Where the second body is the same and far away, the old result changes as the first body did.
// Where something is removed, the old result is made anew in a window around the change. Else, when there are
// many places, and wherever that finds an obstacle, the operation is done in full.
#include <algorithm>
#include <ranges>

#include "Combine.h"
#include "Plane.h"
#include "Shells.h"

namespace modeler {

namespace {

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

bool IsAway(const Body& body, const Box& box) {
  bool touches = false;
  body.loops.ForEachIn(Grown(box, 100 * Tolerance), [&](const LoopRef&) { touches = true; });
  return !touches && !InMaterial(body.loops, (box.low + box.high) / 2);
}

// What differs together, with some room around it.
struct Place {
  Box box;
  Tree::Difference ofFirst;
  bool isSecondSame = true;
};

double SizeOf(const Box& box) { return Length(box.high - box.low); }

Box WithRoom(const Box& box) { return Grown(box, 0.2 * SizeOf(box)); }

void Take(Place& place, Place&& other) {
  place.box.Add(other.box);
  std::ranges::move(other.ofFirst.gone, std::back_inserter(place.ofFirst.gone));
  std::ranges::move(other.ofFirst.come, std::back_inserter(place.ofFirst.come));
  place.isSecondSame &= other.isSecondSame;
}

// Each new one takes in those that it reaches, and reaches farther then.
void Add(Place place, std::vector<Place>& places) {
  for (std::size_t i = 0; i < places.size();) {
    if (!Touch(WithRoom(place.box), WithRoom(places[i].box))) {
      ++i;
      continue;
    }
    Take(place, std::move(places[i]));
    std::swap(places[i], places.back());
    places.pop_back();
    i = 0;
  }
  places.push_back(std::move(place));
}

// Around the points between which two loops run apart; nothing when they do so all the way.
std::optional<Box> BoxOfBend(const Loop& loop, const Loop& other) {
  if (loop.plane != other.plane) return {};
  const auto &a = loop.points, &b = other.points;
  const auto atStart = std::ranges::mismatch(a, b).in1 - a.begin();
  const auto atEnd =
      std::min(std::ranges::mismatch(a | std::views::reverse, b | std::views::reverse).in1 - a.rbegin(),
               std::min(std::ssize(a), std::ssize(b)) - atStart);
  if (atStart + atEnd == 0) return {};
  Box box;
  for (const auto* points : {&a, &b}) {
    const auto count = std::ssize(*points);
    for (auto i = atStart - 1; i <= count - atEnd; ++i) box.Add((*points)[(i + count) % count]);
  }
  return box;
}

// Whether another loop of the same face touches this one in the box. How they divide the face there depends
// on where else they touch, also in the second body's surroundings.
bool MeetsOther(const LoopRef& loop, const Box& box, const Tree& loops) {
  bool meets = false;
  loops.ForEachIn(box, [&](const LoopRef& other) {
    if (other == loop || other->plane->origin != loop->plane->origin) return;
    meets |= std::ranges::any_of(other->points, [&](const Vector& point) {
      return Holds(box, point) && std::ranges::count(loop->points, point) > 0;
    });
  });
  return meets;
}

std::vector<Place> PlacesOf(const Tree& before, const Tree& after, Tree::Difference ofFirst,
                            const Tree::Difference& ofSecond) {
  std::vector<Place> places;
  for (const LoopRef& loop : ofFirst.gone) {
    std::optional<Box> bend;
    const auto bent = std::ranges::find_if(ofFirst.come, [&](const LoopRef& other) {
      bend = BoxOfBend(*loop, *other);
      return bend && !MeetsOther(loop, *bend, before) && !MeetsOther(other, *bend, after);
    });
    Place place{loop->box, {{loop}, {}}};
    if (bent != ofFirst.come.end()) {
      place = {*bend, {{loop}, {*bent}}};
      ofFirst.come.erase(bent);
    }
    Add(std::move(place), places);
  }
  for (const LoopRef& loop : ofFirst.come) Add({loop->box, {{}, {loop}}}, places);
  for (const Loops* loops : {&ofSecond.gone, &ofSecond.come})
    for (const LoopRef& loop : *loops) Add({loop->box, {}, false}, places);
  return places;
}

// The old result, changed there as the first body was. Null when a loop that goes isn't there.
BodyRef CarryOver(const std::vector<Place>& places, const Work& former, const BodyRef& first) {
  const BodyRef& result = former.result;
  Place all;
  for (Place place : places) Take(all, std::move(place));
  std::optional<Tree> loops =
      result->loops.Exchange(std::move(all.ofFirst.gone), std::move(all.ofFirst.come));
  if (!loops || loops->Count() == 0) return {};
  const Ref<Body> carried = Make<Body>(std::move(*loops), true, true);
  // The first body is one lump before and after, and what meets it is the same.
  const bool isSumWithOne =
      former.operation == Operation::Add && former.first->lumps == 1 && first->lumps == 1;
  const auto hangTogether = [&](const Place& place) {
    return HangTogether(result->loops, place.box) && HangTogether(carried->loops, place.box);
  };
  if (isSumWithOne || (result->lumps > 0 && std::ranges::all_of(places, hangTogether)))
    carried->lumps = result->lumps;
  return carried;
}

// Whether a loop still has a point on the window's sides.
bool LeavesTraces(const Box& window, const Body& result) {
  const Box inner = Grown(window, -2 * Tolerance), outer = Grown(window, 2 * Tolerance);
  const auto isOnSide = [&](const Vector& point) { return Holds(outer, point) && !Holds(inner, point); };
  bool leaves = false;
  result.loops.ForEachIn(outer,
                         [&](const LoopRef& loop) { leaves |= std::ranges::any_of(loop->points, isOnSide); });
  return leaves;
}

// Makes the result anew inside the window. Nothing when the window almost touches something.
std::optional<BodyRef> RemoveAgainIn(const Box& window, const BodyRef& result, const BodyRef& first,
                                     const BodyRef& second) {
  const BodyRef block = MakeBlock(window);
  const std::optional<BodyRef> rest = CombineCleanly(result, block, Operation::Remove);
  const std::optional<BodyRef> part = CombineCleanly(first, block, Operation::Intersect);
  if (!rest || !part) return {};
  if (!*rest || !*part) return {};
  const std::optional<BodyRef> cut = CombineCleanly(*part, second, Operation::Remove);
  if (!cut) return {};
  if (*cut) CountLumps(**cut);  // the piece is small; else the whole would have to be counted
  const std::optional<BodyRef> whole = *cut ? CombineCleanly(*rest, *cut, Operation::Add) : rest;
  return whole && !LeavesTraces(window, **whole) ? whole : std::nullopt;
}

BodyRef RemoveAgainAt(const Place& place, const BodyRef& result, const BodyRef& first,
                      const BodyRef& second) {
  Box box = place.box;  // with all of the loops that bend there: their faces may be divided anew
  for (const Loops* loops : {&place.ofFirst.gone, &place.ofFirst.come})
    for (const LoopRef& loop : *loops) box.Add(loop->box);
  for (const double part : {0.0713, 0.1931}) {
    if (const auto made = RemoveAgainIn(Grown(box, part * SizeOf(box)), result, first, second)) return *made;
  }
  return {};
}

// Changes the old result in these places only. Null when an obstacle was found.
BodyRef CombineAgainAt(std::vector<Place> places, const Work& former, const BodyRef& first,
                       const BodyRef& second) {
  const auto near = std::ranges::partition(
      places, [&](const Place& place) { return place.isSecondSame && IsAway(*second, place.box); });
  const std::vector<Place> cut(near.begin(), near.end());
  places.erase(near.begin(), near.end());
  if (!cut.empty() && former.operation != Operation::Remove) return {};
  BodyRef result = places.empty() ? former.result : CarryOver(places, former, first);
  for (const Place& place : cut) {
    if (result) result = RemoveAgainAt(place, result, first, second);
  }
  return result;
}

// The result with the former loops where equal ones were made, so that what follows finds no change there.
BodyRef WithFormerLoops(const BodyRef& result, const Body& former, std::size_t most) {
  const auto difference = result ? Tree::Compare(former.loops, result->loops, most) : std::nullopt;
  if (!difference) return result;
  Loops gone, come;
  for (const LoopRef& loop : difference->come)
    for (const LoopRef& other : difference->gone) {
      if (loop->plane != other->plane || loop->points != other->points) continue;
      gone.push_back(loop);
      come.push_back(other);
    }
  const Ref<Body> shared = Make<Body>(*result->loops.Exchange(std::move(gone), std::move(come)), true, true);
  shared->lumps = result->lumps;
  return shared;
}

}  // namespace

BodyRef CombineAgain(const Work& former, const BodyRef& first, const BodyRef& second) {
  if (!first || !second || !former.first || !former.second || !former.result)
    return Combine(first, second, former.operation);
  // The full operation costs as much as the smaller body is complex: with more differences it is cheaper.
  const int smaller = std::min(first->loops.Count(), second->loops.Count());
  const std::size_t most = 32 + static_cast<std::size_t>(smaller) / 8;
  const auto ofFirst = Tree::Compare(former.first->loops, first->loops, most);
  const auto ofSecond = ofFirst ? Tree::Compare(former.second->loops, second->loops, most) : std::nullopt;
  if (!ofSecond) return Combine(first, second, former.operation);
  if (ofFirst->Count() + ofSecond->Count() == 0) return former.result;
  if (former.operation != Operation::Intersect) {
    std::vector<Place> places = PlacesOf(former.first->loops, first->loops, *ofFirst, *ofSecond);
    if (BodyRef result = CombineAgainAt(std::move(places), former, first, second)) return result;
  }
  const BodyRef result = Combine(first, second, former.operation);
  // Only where a change begins: in the operations that follow, to look for former loops saves no time.
  return ofSecond->Count() > 0 ? WithFormerLoops(result, *former.result, most) : result;
}

}  // namespace modeler
