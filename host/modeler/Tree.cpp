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

constexpr int Most = 8;  // loops in a leaf, unless all lie in one place

struct Missing {};  // thrown when a loop that goes isn't there

Place PlaceOf(const Loop& loop) {
  const Vector middle = (loop.box.low + loop.box.high) / 2;
  const auto whole = [](double coordinate) {
    return static_cast<std::uint32_t>(std::clamp(coordinate * 0x1p10 + 0x1p31, 0.0, 0x1p32 - 1));
  };
  return {whole(middle.x), whole(middle.y), whole(middle.z)};
}

// The level of the smallest cell that holds both; 0: they are the same place.
int LevelOf(const Place& a, const Place& b) {
  return static_cast<int>(std::bit_width((a.x ^ b.x) | (a.y ^ b.y) | (a.z ^ b.z)));
}

// In which eighth of its cell of that level the place lies.
int PartOf(const Place& place, int level) {
  const auto half = [&](std::uint32_t coordinate) { return static_cast<int>(coordinate >> (level - 1) & 1); };
  return half(place.x) | half(place.y) << 1 | half(place.z) << 2;
}

// The order of all loops. What lies in one place is told apart by its points.
bool ComesBefore(const LoopRef& a, const LoopRef& b) {
  const Place at = PlaceOf(*a), other = PlaceOf(*b);
  if (const int level = LevelOf(at, other)) return PartOf(at, level) < PartOf(other, level);
  return a->points < b->points;
}

// The loops at the front that lie in this part of their cell.
Span TakePart(Span& loops, int level, int part) {
  const auto end =
      std::ranges::find_if(loops, [&](const LoopRef& loop) { return PartOf(PlaceOf(*loop), level) != part; });
  const Span taken(loops.begin(), end);
  loops = {end, loops.end()};
  return taken;
}

void Append(const Node& node, Loops& loops) {
  for (const NodeRef& part : node.parts) Append(*part, loops);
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
  if (node->count <= Most) {
    Loops loops;
    for (const NodeRef& part : parts) Append(*part, loops);
    return MakeLeaf(std::move(loops));
  }
  node->place = parts.front()->place;
  node->level = LevelOf(node->place, parts.back()->place);
  node->parts = std::move(parts);
  return node;
}

NodeRef MakeNode(Span loops) {
  if (loops.empty()) return {};
  const int level = LevelOf(PlaceOf(*loops.front()), PlaceOf(*loops.back()));
  if (loops.size() <= Most || level == 0) return MakeLeaf({loops.begin(), loops.end()});
  Parts parts;
  while (!loops.empty())
    parts.push_back(MakeNode(TakePart(loops, level, PartOf(PlaceOf(*loops.front()), level))));
  return MakeNode(std::move(parts));
}

// What the node has in a part of that cell, which holds all of it.
NodeRef PartAt(const NodeRef& node, int level, int part) {
  if (!node) return {};
  if (level > node->level) return PartOf(node->place, level) == part ? node : NodeRef();
  for (const NodeRef& each : node->parts)
    if (PartOf(each->place, level) == part) return each;
  return {};
}

NodeRef ExchangeInLeaf(const NodeRef& leaf, Span gone, Span come) {
  Loops loops = leaf ? leaf->loops : Loops();
  for (const LoopRef& loop : gone) {
    const auto found = std::ranges::find(loops, loop);
    if (found == loops.end()) throw Missing();
    loops.erase(found);
  }
  loops.insert(loops.end(), come.begin(), come.end());
  std::ranges::sort(loops, ComesBefore);
  return MakeNode(Span(loops));
}

NodeRef Exchange(const NodeRef& node, Span gone, Span come) {
  if (gone.empty() && come.empty()) return node;
  if (!node || node->parts.empty()) return ExchangeInLeaf(node, gone, come);
  int level = node->level;
  for (const Span loops : {gone, come}) {
    if (loops.empty()) continue;
    level = std::max(
        {level, LevelOf(node->place, PlaceOf(*loops.front())), LevelOf(node->place, PlaceOf(*loops.back()))});
  }
  Parts parts;
  for (int part = 0; part < 8; ++part) {
    NodeRef made =
        Exchange(PartAt(node, level, part), TakePart(gone, level, part), TakePart(come, level, part));
    if (made) parts.push_back(std::move(made));
  }
  return MakeNode(std::move(parts));
}

// Hands the loops that differ to the function, from one leaf after the other, as long as that wants more.
template <class Take>
bool CompareLeaves(const NodeRef& before, const NodeRef& after, const Take& take) {
  if (before == after) return true;
  if (before && after && !before->parts.empty() && !after->parts.empty()) {
    const int level = std::max({before->level, after->level, LevelOf(before->place, after->place)});
    for (int part = 0; part < 8; ++part)
      if (!CompareLeaves(PartAt(before, level, part), PartAt(after, level, part), take)) return false;
    return true;
  }
  Loops old, today;
  if (before) Append(*before, old);
  if (after) Append(*after, today);
  Tree::Difference difference;
  const auto copyMissing = [](const Loops& loops, const Loops& others, Loops& missing) {
    std::ranges::copy_if(loops, std::back_inserter(missing), [&](const LoopRef& loop) {
      return std::ranges::find(others, loop) == others.end();
    });
  };
  copyMissing(old, today, difference.gone);
  copyMissing(today, old, difference.come);
  return take(difference);
}

// The same loops make the same tree, so boxes and volumes soon tell where there are others.
bool MayHoldSame(const NodeRef& first, const NodeRef& second) {
  return first == second ||
         (first->count == second->count && first->box == second->box && first->volume == second->volume);
}

template <class Test>
bool HoldSame(const NodeRef& first, const NodeRef& second, const Test& isSame) {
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
  bool has = false;
  ForEachWhere([&](const Box& box) { return Holds(box, middle); },
               [&](const LoopRef& other) { has |= other == loop; });
  return has;
}

std::uint64_t Tree::BitOf(const Origin& origin) {
  if (!origin.generator) return 0;
  // An import makes all its faces. Their keys tell the makers in the source, up to the last colon.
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

std::optional<Tree> Tree::Exchange(Loops gone, Loops come) const {
  std::ranges::sort(gone, ComesBefore);
  std::ranges::sort(come, ComesBefore);
  try {
    return Tree(modeler::Exchange(m_root, gone, come));
  } catch (const Missing&) {
    return {};
  }
}

std::optional<Tree::Difference> Tree::Compare(const Tree& before, const Tree& after, std::size_t most) {
  if (static_cast<std::size_t>(std::abs(before.Count() - after.Count())) > most) return {};
  Difference all;
  const bool isWhole = CompareLeaves(before.m_root, after.m_root, [&](const Difference& difference) {
    std::ranges::copy(difference.gone, std::back_inserter(all.gone));
    std::ranges::copy(difference.come, std::back_inserter(all.come));
    return all.Count() <= most;
  });
  return isWhole ? std::optional(std::move(all)) : std::nullopt;
}

bool Tree::HoldSame(const Tree& first, const Tree& second,
                    const std::function<bool(const LoopRef&, const LoopRef&)>& isSame) {
  if (!first.m_root || !second.m_root) return first.m_root == second.m_root;
  return MayHoldSame(first.m_root, second.m_root) && modeler::HoldSame(first.m_root, second.m_root, isSame);
}

NodeRef Tree::Join(Parts parts) {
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
