// The place of a loop is three numbers of 32 bits. The highest bit in which two places differ tells the
// smallest cell around both, and the values of this bit tell in which eighth of the cell each place lies.
#include "Tree.h"

#include <algorithm>
#include <bit>
#include <span>

namespace modeler {

namespace {

using Place = Tree::Place;
using Node = Tree::Node;
using NodeRef = Tree::NodeRef;
using Parts = std::vector<NodeRef>;
using Span = std::span<const LoopRef>;

constexpr int MostInLeaf = 8;  // loops in a leaf, unless all lie in one place

struct MissingLoop {};  // thrown when a loop that is to be removed isn't there

// Returns the place of the middle of the loop's box, in steps of 1/1024. They are counted from far below zero
// on, as a place has no negative numbers.
Place PlaceOf(const Loop& loop) {
  const Vector middle = (loop.box.low + loop.box.high) / 2;
  const auto toWholeNumber = [](double coordinate) {
    return static_cast<std::uint32_t>(std::clamp(coordinate * 0x1p10 + 0x1p31, 0.0, 0x1p32 - 1));
  };
  return {toWholeNumber(middle.x), toWholeNumber(middle.y), toWholeNumber(middle.z)};
}

// The level of the smallest cell that holds both; 0: they are the same place.
int LevelOf(const Place& a, const Place& b) {
  return static_cast<int>(std::bit_width((a.x ^ b.x) | (a.y ^ b.y) | (a.z ^ b.z)));
}

// Tells in which eighth of its cell the place lies. The cell is that of the given level.
int PartOf(const Place& place, int level) {
  const auto half = [&](std::uint32_t coordinate) { return static_cast<int>(coordinate >> (level - 1) & 1); };
  return half(place.x) | half(place.y) << 1 | half(place.z) << 2;
}

// The order of the loops in a tree. Those in the same place are ordered by their points.
bool ComesBefore(const LoopRef& a, const LoopRef& b) {
  const Place place = PlaceOf(*a), otherPlace = PlaceOf(*b);
  if (const int level = LevelOf(place, otherPlace)) return PartOf(place, level) < PartOf(otherPlace, level);
  return a->points < b->points;
}

// Takes the loops that lie in this part of their cell off the front of the list, and returns them.
Span TakePart(Span& loops, int level, int part) {
  const auto end =
      std::ranges::find_if(loops, [&](const LoopRef& loop) { return PartOf(PlaceOf(*loop), level) != part; });
  const Span taken(loops.begin(), end);
  loops = {end, loops.end()};
  return taken;
}

void AppendLoops(const Node& node, Loops& loops) {
  for (const NodeRef& part : node.parts) AppendLoops(*part, loops);
  loops.insert(loops.end(), node.loops.begin(), node.loops.end());
}

NodeRef MakeLeaf(Loops loops) {
  auto leaf = Make<Node>();
  leaf->place = PlaceOf(*loops.front());
  leaf->level = LevelOf(leaf->place, PlaceOf(*loops.back()));
  leaf->count = static_cast<int>(loops.size());
  for (const LoopRef& loop : loops) {
    leaf->box.Add(loop->box);
    leaf->volume += loop->plane->offset * loop->moments.area;
  }
  leaf->loops = std::move(loops);
  return leaf;
}

NodeRef MakeNode(Parts parts) {
  if (parts.empty()) return {};
  if (parts.size() == 1) return parts.front();
  auto node = Make<Node>();
  for (const NodeRef& part : parts) {
    node->count += part->count;
    node->box.Add(part->box);
    node->volume += part->volume;
  }
  // The same loops always have to make the same tree. So a few loops become one leaf, even if they come from
  // several parts.
  if (node->count <= MostInLeaf) {
    Loops loops;
    for (const NodeRef& part : parts) AppendLoops(*part, loops);
    return MakeLeaf(std::move(loops));
  }
  node->place = parts.front()->place;
  node->level = LevelOf(node->place, parts.back()->place);
  node->parts = std::move(parts);
  return node;
}

// Makes the node for these loops, which stand in the order of ComesBefore. Null without loops.
NodeRef MakeNode(Span loops) {
  if (loops.empty()) return {};
  const int level = LevelOf(PlaceOf(*loops.front()), PlaceOf(*loops.back()));
  if (loops.size() <= MostInLeaf || level == 0) return MakeLeaf({loops.begin(), loops.end()});
  Parts parts;
  while (!loops.empty())
    parts.push_back(MakeNode(TakePart(loops, level, PartOf(PlaceOf(*loops.front()), level))));
  return MakeNode(std::move(parts));
}

// Returns what the node has in one of the eight parts of a cell; null when that is nothing. The cell is that
// of the given level around the node. A leaf must have a lower level than the cell, so that all of it lies in
// one part.
NodeRef PartAt(const NodeRef& node, int level, int part) {
  if (!node) return {};
  if (level > node->level) return PartOf(node->place, level) == part ? node : NodeRef();
  for (const NodeRef& ownPart : node->parts)
    if (PartOf(ownPart->place, level) == part) return ownPart;
  return {};
}

// Removes and adds loops in a leaf, and returns the new node. `leaf` is null where there is no node yet.
NodeRef ExchangeInLeaf(const NodeRef& leaf, Span removedLoops, Span addedLoops) {
  Loops loops = leaf ? leaf->loops : Loops();
  for (const LoopRef& loop : removedLoops) {
    const auto found = std::ranges::find(loops, loop);
    if (found == loops.end()) throw MissingLoop();
    loops.erase(found);
  }
  loops.insert(loops.end(), addedLoops.begin(), addedLoops.end());
  std::ranges::sort(loops, ComesBefore);
  return MakeNode(Span(loops));
}

// Returns the node without the removed loops, and with the added ones. Both lists have to be in the order of
// ComesBefore. Null when no loops are left.
NodeRef ExchangeInNode(const NodeRef& node, Span removedLoops, Span addedLoops) {
  if (removedLoops.empty() && addedLoops.empty()) return node;
  if (!node || node->parts.empty()) return ExchangeInLeaf(node, removedLoops, addedLoops);
  // Finds the level of the smallest cell around the node and all these loops. The loops are sorted, so only
  // the first and the last have to be looked at.
  int level = node->level;
  for (const Span loops : {removedLoops, addedLoops}) {
    if (loops.empty()) continue;
    level = std::max(
        {level, LevelOf(node->place, PlaceOf(*loops.front())), LevelOf(node->place, PlaceOf(*loops.back()))});
  }
  Parts parts;
  for (int part = 0; part < 8; ++part) {
    NodeRef newPart = ExchangeInNode(PartAt(node, level, part), TakePart(removedLoops, level, part),
                                     TakePart(addedLoops, level, part));
    if (newPart) parts.push_back(std::move(newPart));
  }
  return MakeNode(std::move(parts));
}

// Calls `take` with the loops that differ, leaf by leaf. When `take` returns false, this stops and returns
// false, too.
template <class Take>
bool CompareLeaves(const NodeRef& before, const NodeRef& after, const Take& take) {
  if (before == after) return true;
  if (before && after && !before->parts.empty() && !after->parts.empty()) {
    const int level = std::max({before->level, after->level, LevelOf(before->place, after->place)});
    for (int part = 0; part < 8; ++part)
      if (!CompareLeaves(PartAt(before, level, part), PartAt(after, level, part), take)) return false;
    return true;
  }
  // At least one of them is a leaf or missing, so all loops are compared.
  Loops loopsBefore, loopsAfter;
  if (before) AppendLoops(*before, loopsBefore);
  if (after) AppendLoops(*after, loopsAfter);
  Tree::Difference difference;
  const auto copyMissing = [](const Loops& loops, const Loops& others, Loops& missingLoops) {
    std::ranges::copy_if(loops, std::back_inserter(missingLoops), [&](const LoopRef& loop) {
      return std::ranges::find(others, loop) == others.end();
    });
  };
  copyMissing(loopsBefore, loopsAfter, difference.removedLoops);
  copyMissing(loopsAfter, loopsBefore, difference.addedLoops);
  return take(difference);
}

// Whether both nodes may hold the same loops. The same loops make the same tree, so boxes and volumes show
// most differences without a look at the loops.
bool MayHoldSame(const NodeRef& first, const NodeRef& second) {
  return first == second ||
         (first->count == second->count && first->box == second->box && first->volume == second->volume);
}

template <class Test>
bool HoldSame(const NodeRef& first, const NodeRef& second, const Test& isSame) {
  // The quick test of all parts comes first.
  return first == second ||
         (std::ranges::equal(first->parts, second->parts, MayHoldSame) &&
          std::ranges::equal(first->loops, second->loops, isSame) &&
          std::ranges::equal(first->parts, second->parts, [&](const NodeRef& part, const NodeRef& other) {
            return HoldSame(part, other, isSame);
          }));
}

}  // namespace

Tree::Tree(Loops loops) {
  std::ranges::sort(loops, ComesBefore);
  m_root = MakeNode(Span(loops));
}

bool Tree::Has(const LoopRef& loop) const {
  const Vector middle = (loop->box.low + loop->box.high) / 2;
  bool isFound = false;
  ForEachWhere([&](const Box& box) { return Holds(box, middle); },
               [&](const LoopRef& other) { isFound |= other == loop; });
  return isFound;
}

std::uint64_t Tree::BitOf(const Origin& origin) {
  if (!origin.generator) return 0;
  // When an import copies a result, all faces of the copy get the same maker. Who made them in the source is
  // told by their keys, up to the last colon. So this part of the key counts, too.
  const std::string_view key = origin.key;
  const std::uint64_t makers =
      origin.generator + std::hash<std::string_view>()(key.substr(0, key.rfind(':') + 1));
  return std::uint64_t(1) << (makers * 0x9E3779B97F4A7C15u >> 58);
}

std::uint64_t Tree::OriginsIn(const Node& node) {
  if (node.origins) return node.origins;
  std::uint64_t origins = 0;
  for (const NodeRef& part : node.parts) {
    const std::uint64_t inPart = OriginsIn(*part);
    if (!inPart) return 0;
    origins |= inPart;
  }
  for (const LoopRef& loop : node.loops) {
    const OriginRef& origin = loop->plane->origin;
    if (!origin || !origin->generator) return 0;
    origins |= BitOf(*origin);
  }
  return node.origins = origins;
}

std::optional<Tree> Tree::Exchange(Loops removedLoops, Loops addedLoops) const {
  std::ranges::sort(removedLoops, ComesBefore);
  std::ranges::sort(addedLoops, ComesBefore);
  try {
    return Tree(modeler::ExchangeInNode(m_root, removedLoops, addedLoops));
  } catch (const MissingLoop&) {
    return {};
  }
}

std::optional<Tree::Difference> Tree::Compare(const Tree& before, const Tree& after, std::size_t mostLoops) {
  if (static_cast<std::size_t>(std::abs(before.Count() - after.Count())) > mostLoops) return {};
  Difference allDifferences;
  const bool isWhole = CompareLeaves(before.m_root, after.m_root, [&](const Difference& difference) {
    std::ranges::copy(difference.removedLoops, std::back_inserter(allDifferences.removedLoops));
    std::ranges::copy(difference.addedLoops, std::back_inserter(allDifferences.addedLoops));
    return allDifferences.Count() <= mostLoops;
  });
  return isWhole ? std::optional(std::move(allDifferences)) : std::nullopt;
}

bool Tree::HoldSame(const Tree& first, const Tree& second,
                    const std::function<bool(const LoopRef&, const LoopRef&)>& isSame) {
  if (!first.m_root || !second.m_root) return first.m_root == second.m_root;
  return MayHoldSame(first.m_root, second.m_root) && modeler::HoldSame(first.m_root, second.m_root, isSame);
}

NodeRef Tree::Join(Parts parts) {
  // The cell around all parts is divided in eight. Each part has to lie in an eighth of its own, and the
  // parts have to come in the order of these eighths.
  const int level = LevelOf(parts.front()->place, parts.back()->place);
  for (std::size_t i = 0; i < parts.size(); ++i) {
    if (parts[i]->level >= level) return {};
    if (i > 0 && (LevelOf(parts[i - 1]->place, parts[i]->place) > level ||
                  PartOf(parts[i - 1]->place, level) >= PartOf(parts[i]->place, level)))
      return {};
  }
  return MakeNode(std::move(parts));
}

}  // namespace modeler
