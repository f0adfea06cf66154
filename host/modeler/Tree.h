// The loops of a body, sorted in space.
//
// A loop lies where the middle of its box is. A cell with more than a few loops is split in eight, and cells
// with only one part are skipped. So the same loops always make the same tree, whatever happened before: they
// keep their order, and two trees soon tell where they differ. Nothing in a tree changes once it is made. A
// new one shares with the old one all parts that hold the same.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>

#include "Loop.h"

namespace modeler {

class Tree {
 public:
  struct Place {
    std::uint32_t x, y, z;
  };
  struct Node;
  using NodeRef = Ref<const Node>;
  struct Node : Counted<Node> {
    Place place{};               // of its first loop
    int level = 0;               // the side of its cell, as a power of 2; 0: all lie in one place
    int count = 0;               // of all loops
    Box box;                     // around them
    double volume = 0;           // three times what lies behind them
    std::vector<NodeRef> parts;  // none: this is a leaf
    Loops loops;                 // of a leaf
    // A bit for the origin of each loop, once all have a maker: then they keep it. 0: not told yet.
    mutable std::uint64_t origins = 0;
  };
  struct Difference {
    Loops gone, come;  // in their order

    std::size_t Count() const { return gone.size() + come.size(); }
  };

  Tree() = default;
  explicit Tree(Loops loops);

  int Count() const { return m_root ? m_root->count : 0; }
  Box GetBox() const { return m_root ? m_root->box : Box(); }
  bool Has(const LoopRef& loop) const;

  // Visits the loops in their order; only those whose box passes the test, as does all that holds them.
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

  // Visits all loops of that origin, in their order, and some others. Without maker: all that have none yet.
  template <class Visit>
  void ForEachOf(const Origin& origin, Visit visit) const {
    if (m_root) ForEachOf(*m_root, BitOf(origin), visit);
  }

  // The tree with other loops; nothing when one that goes isn't there.
  std::optional<Tree> Exchange(Loops gone, Loops come) const;
  // Nothing when more than so many loops differ: then it soon stops.
  static std::optional<Difference> Compare(const Tree& before, const Tree& after, std::size_t most);
  static Difference Compare(const Tree& before, const Tree& after) { return *Compare(before, after, -1); }

  // Whether their loops are the same in pairs. Most others are told without a look at them.
  static bool HoldSame(const Tree& first, const Tree& second,
                       const std::function<bool(const LoopRef&, const LoopRef&)>& isSame);

  // ---- For storage

  const NodeRef& GetRoot() const { return m_root; }
  explicit Tree(NodeRef root) : m_root(std::move(root)) {}
  // A node of such parts, one at least; null when they don't stand in the order of a tree.
  static NodeRef Join(std::vector<NodeRef> parts);

 private:
  template <class Test, class Visit>
  static void ForEachIn(const Node& node, Test& test, Visit& visit) {
    if (!test(node.box)) return;
    for (const NodeRef& part : node.parts) ForEachIn(*part, test, visit);
    for (const LoopRef& loop : node.loops)
      if (test(loop->box)) visit(loop);
  }
  template <class Visit>
  static void ForEachOf(const Node& node, std::uint64_t bit, Visit& visit) {
    if (const std::uint64_t origins = OriginsIn(node); origins && !(origins & bit)) return;
    for (const NodeRef& part : node.parts) ForEachOf(*part, bit, visit);
    for (const LoopRef& loop : node.loops) visit(loop);
  }

  // The bit that stands for an origin, one of 64; 0 without maker.
  static std::uint64_t BitOf(const Origin& origin);
  // The bits of the origins of the node's loops; 0 while some loops have no maker.
  static std::uint64_t OriginsIn(const Node& node);

  NodeRef m_root;
};

}  // namespace modeler
