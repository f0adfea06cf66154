// The loops of a body, sorted in space.
//
// A loop lies where the middle of its box is. A cell with more than a few loops is split in eight, and cells
// with only one part are skipped. So the same loops always make the same tree, whatever happened before: they
// keep their order, and what differs between two trees is found quickly. Exchange leaves a tree as it is,
// and makes a new one that shares untouched parts with it.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>

#include "Loop.h"

namespace modeler {

class Tree {
 public:
  // A point in space. Its coordinates are counted in small whole steps from a far corner.
  struct Place {
    std::uint32_t x, y, z;
  };
  struct Node;
  using NodeRef = Ref<const Node>;
  struct Node : Counted<Node> {
    Place place{};               // of its first loop
    int level = 0;               // the side of its cell is 2^level steps; 0: all its loops lie in one place
    int count = 0;               // number of loops in it
    Box box;                     // around these loops
    double volume = 0;           // three times what its loops add to the volume of the body
    std::vector<NodeRef> parts;  // none: this is a leaf
    Loops loops;                 // only in a leaf
    // Has the bits that stand for the origins in the node. By them, a search for another origin can skip the
    // node. 0 while an origin has no maker, or as long as nobody has asked.
    mutable std::uint64_t origins = 0;
  };
  struct Difference {
    Loops removedLoops, addedLoops;

    std::size_t Count() const { return removedLoops.size() + addedLoops.size(); }
  };

  Tree() = default;
  explicit Tree(Loops loops);

  int Count() const { return m_root ? m_root->count : 0; }
  Box GetBox() const { return m_root ? m_root->box : Box(); }
  bool Has(const LoopRef& loop) const;

  // Visits the loops whose box passes the test, in their order. A node whose box fails is skipped with all
  // its loops.
  template <class Test, class Visit>
  void ForEachWhere(Test test, Visit visit) const {
    if (m_root) ForEachIn(*m_root, test, visit);
  }
  template <class Visit>
  void ForEachIn(const Box& box, Visit visit) const {
    ForEachWhere([&](const Box& other) { return Touch(box, other); }, visit);
  }
  template <class Visit>
  void ForEach(Visit visit) const {
    ForEachWhere([](const Box&) { return true; }, visit);
  }

  // Visits all loops of that origin, in their order. Some others are visited, too, so the caller has to
  // check.
  template <class Visit>
  void ForEachOf(const Origin& origin, Visit visit) const {
    if (m_root) ForEachOf(*m_root, BitOf(origin), visit);
  }

  // Returns this tree without the removed loops, and with the added ones. Nothing when this tree lacks one of
  // the loops that are to be removed.
  std::optional<Tree> Exchange(Loops removedLoops, Loops addedLoops) const;
  // Finds the loops that only one of the trees has, in the order of the tree. A loop that was made anew
  // counts as another one, even if it is equal. Nothing when there are more than `mostLoops`: then the search
  // stops early.
  static std::optional<Difference> Compare(const Tree& before, const Tree& after, std::size_t mostLoops);
  // Finds all loops that differ, however many: -1 becomes the largest number.
  static Difference Compare(const Tree& before, const Tree& after) { return *Compare(before, after, -1); }

  // Whether the loops of both trees are the same, pair by pair. Most trees that differ are told apart without
  // a look at the loops.
  static bool HoldSame(const Tree& first, const Tree& second,
                       const std::function<bool(const LoopRef&, const LoopRef&)>& isSame);

  // ---- For storage

  const NodeRef& GetRoot() const { return m_root; }
  explicit Tree(NodeRef root) : m_root(std::move(root)) {}
  // Makes a node of these parts; the list must not be empty. The cell around all parts is divided in eight.
  // Each part must lie in an eighth of its own, and the parts must come in the order of these eighths. Else
  // the answer is null, as it is for a single part.
  static NodeRef Join(std::vector<NodeRef> parts);

 private:
  template <class Test, class Visit>
  static void ForEachIn(const Node& node, Test& test, Visit& visit) {
    if (!test(node.box)) return;
    for (const NodeRef& part : node.parts) ForEachIn(*part, test, visit);
    for (const LoopRef& loop : node.loops)
      if (test(loop->box)) visit(loop);
  }
  // Skips a node only when all its loops have a maker, and none of their origins has the bit.
  template <class Visit>
  static void ForEachOf(const Node& node, std::uint64_t bit, Visit& visit) {
    if (const std::uint64_t origins = OriginsIn(node); origins && !(origins & bit)) return;
    for (const NodeRef& part : node.parts) ForEachOf(*part, bit, visit);
    for (const LoopRef& loop : node.loops) visit(loop);
  }

  // The bit that stands for an origin, one of 64; 0 without maker. By these bits, ForEachOf can skip nodes
  // that have no loop of the origin.
  static std::uint64_t BitOf(const Origin& origin);
  // The bits of the origins of the node's loops; 0 while some loops have no maker.
  static std::uint64_t OriginsIn(const Node& node);

  NodeRef m_root;
};

}  // namespace modeler
