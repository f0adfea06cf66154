// An operation that was done before, with inputs that differ a little by now.
//
// The loops that differ tell where. If the second body is the same and far from there, the old result changes
// as the first body did. If something is removed, the old result is made anew in a window around the change.
// Else, and wherever that finds an obstacle, the operation is done in full.
#include <algorithm>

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

// The old result, changed as the first body was. Null when the second body is near, or a loop that goes isn't
// there.
BodyRef CarryOver(const Tree::Difference& change, const Box& where, const Body& result, const Body& second) {
  if (!IsAway(second, where)) return {};
  std::optional<Tree> loops = result.loops.Exchange(change.gone, change.come);
  if (!loops || loops->Count() == 0) return {};
  const Ref<Body> carried = Make<Body>(std::move(*loops), true, true);
  if (result.lumps > 0 && HangTogether(result.loops, where) && HangTogether(carried->loops, where))
    carried->lumps = result.lumps;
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

// Nothing when the window almost touches something.
std::optional<BodyRef> RemoveAgainIn(const Box& window, const BodyRef& result, const BodyRef& first,
                                     const BodyRef& second) {
  const BodyRef block = MakeBlock(window);
  const std::optional<BodyRef> rest = CombineCleanly(result, block, Operation::Remove);
  const std::optional<BodyRef> part = CombineCleanly(first, block, Operation::Intersect);
  if (!rest || !part) return {};
  if (!*rest || !*part) return {};
  const std::optional<BodyRef> cut = CombineCleanly(*part, second, Operation::Remove);
  if (!cut) return {};
  const std::optional<BodyRef> whole = *cut ? CombineCleanly(*rest, *cut, Operation::Add) : rest;
  return whole && !LeavesTraces(window, **whole) ? whole : std::nullopt;
}

}  // namespace

BodyRef CombineAgain(const Work& former, const BodyRef& first, const BodyRef& second) {
  if (!first || !second || !former.first || !former.second || !former.result)
    return Combine(first, second, former.operation);
  const Tree::Difference ofFirst = Tree::Compare(former.first->loops, first->loops);
  const Tree::Difference ofSecond = Tree::Compare(former.second->loops, second->loops);
  Box changed;
  for (const Loops* loops : {&ofFirst.gone, &ofFirst.come, &ofSecond.gone, &ofSecond.come})
    for (const LoopRef& loop : *loops) changed.Add(loop->box);
  if (!(changed.low.x <= changed.high.x)) return former.result;

  const bool isSecondSame = ofSecond.gone.empty() && ofSecond.come.empty();
  if (isSecondSame && former.operation != Operation::Intersect)
    if (const BodyRef carried = CarryOver(ofFirst, changed, *former.result, *second)) return carried;
  if (former.operation == Operation::Remove) {
    const double size = Length(changed.high - changed.low);
    for (const double part : {0.0713, 0.1931})
      if (const auto result = RemoveAgainIn(Grown(changed, part * size), former.result, first, second))
        return *result;
  }
  return Combine(first, second, former.operation);
}

}  // namespace modeler
