// Two small parts of blocks on a grid, and what a designer knows of them: enough to tell the volume of each
// solid by counting cells. Whoever changes the parts notes it here, too.
#pragma once

#include <algorithm>
#include <array>
#include <memory>
#include <string>
#include <vector>

#include "DesignedPart.h"
#include "ZORMbiPositionForInsertion.h"

// A block, in cells of the grid.
struct Block {
  static constexpr double CellSize = 10;
  // Along each axis, a block begins in one of the first `Reach` cells, and is at most `Reach` cells long.
  static constexpr int Reach = 3;

  std::string name;
  ZORISpecObject_var feature = nullptr;  // null: not in a part
  int body = 0;
  std::array<int, 3> corner = {}, size = {};
  bool removes = false, isActive = true, isGhost = false, isBroken = false;
  const Block* needed = nullptr;  // the block that must be updated before this one
  bool isModifier = false, isSurfacic = false;
  std::vector<const Block*> modified = {};  // the blocks whose place it takes, all in the same body
  std::vector<Block> inside = {};           // the blocks in a template's instance, which has no shape itself
  // Which other blocks of its instance it modifies: their positions in the instance's `inside`.
  std::vector<std::size_t> modifiedInside = {};

  bool TakesPart() const { return feature && isActive && !isGhost; }
  // Whether the block can't be built: it is broken, or a block fails that it needs, modifies or holds. When
  // the block is off, only what it needs and modifies counts; for a ghost, only what it modifies.
  bool Fails() const {
    return (TakesPart() && isBroken) || (feature && !isGhost && needed && needed->Fails()) ||
           std::ranges::any_of(modified, &Block::Fails) ||
           (TakesPart() && std::ranges::any_of(inside, &Block::Fails));
  }
  bool Uses(bool removed) const {
    return inside.empty()
               ? removes == removed
               : std::ranges::any_of(inside, [&](const Block& each) { return each.removes == removed; });
  }
  // Whether this block, or a block inside it, modifies the other one.
  bool Modifies(const Block& other) const {
    return std::ranges::count(modified, &other) ||
           std::ranges::any_of(inside, [&](const Block& each) { return each.Modifies(other); });
  }
  void Modify(const Block& other) {
    if (!Modifies(other)) modified.push_back(&other);
  }
  bool DependsOn(const Block& other) const {
    return this == &other || (needed && needed->DependsOn(other)) ||
           std::ranges::any_of(modified, [&](const Block* each) { return each->DependsOn(other); }) ||
           std::ranges::any_of(inside, [&](const Block& each) { return each.DependsOn(other); });
  }
  const char* Operand() const { return removes ? operand::Removed : operand::Added; }
  Triple Corner() const { return {corner[0] * CellSize, corner[1] * CellSize, corner[2] * CellSize}; }
  Triple Size() const { return {size[0] * CellSize, size[1] * CellSize, Height()}; }
  double Height() const { return isBroken ? -1 : size[2] * CellSize; }
  bool Holds(const std::array<int, 3>& cell) const {
    for (int i = 0; i < 3; ++i) {
      if (cell[i] < corner[i] || cell[i] >= corner[i] + size[i]) return false;
    }
    return true;
  }
};

struct Template {
  ZORISpecObject_var feature;
  std::vector<Block> inside;
};

struct Walk {
  std::array<std::unique_ptr<DesignedPart>, 2> parts = {std::make_unique<DesignedPart>(),
                                                        std::make_unique<DesignedPart>()};
  // At first, the first part has two bodies, and the second part has one. Null: free for a new body.
  std::array<ZORISpecObject_var, 5> bodies = {parts[0]->GetBody(), parts[0]->AddBody(), parts[1]->GetBody()};
  std::array<ZORISpecObject_var, 4> sets = {};  // null: not in a part
  // For each body, the sub results that show what all its blocks add, and what they remove.
  std::array<std::array<ZORISpecObject_var, 2>, 5> subResults = {};
  std::array<Block, 10> blocks = {{{"a"}, {"b"}, {"c"}, {"d"}, {"e"}, {"f"}, {"g"}, {"h"}, {"i"}, {"j"}}};
  // The copied blocks as they were when the designer copied them, and the features that all `blocks` had at
  // that time.
  std::vector<Block> clipboard;
  std::array<ZORISpecObject_var, 10> featuresWhenCopied = {};
  bool clipboardHasBody = false, clipboardHasSet = false;
  std::array<Template, 2> templates;  // without feature: not made yet

  std::unique_ptr<DesignedPart>& PartOf(const ZORISpecObject_var& feature);
  // Enters a new block's feature, and marks it with the block's name, by which its copies are known.
  void Enter(Block& block, const ZORISpecObject_var& feature);
  std::vector<Block*> ListBlocksIn(const std::vector<ZORISpecObject_var>& elements);
  // Removes or cuts the elements. Raises std::runtime_error unless exactly the blocks in them go.
  void Remove(const std::vector<ZORISpecObject_var>& elements, bool cuts);
  // Notes what is copied: blocks and sets, or one body, all of one part.
  void NoteCopied(const std::vector<ZORISpecObject_var>& elements);
  // Whether the walk has room for all that the clipboard holds.
  bool CanNotePasted() const;
  // Enters what was just pasted: the new bodies, and a new block for each copied one. Also notes which blocks
  // the new ones need and modify.
  void NotePasted();

  // Updates both parts. Raises std::runtime_error when something isn't as it must be afterwards.
  void Update();
  void Reopen(std::unique_ptr<DesignedPart>& part, bool closeFirst);
  void ForgetRemoved();
  // Answers the block that `Modifies` this one; null unless there is exactly one.
  Block* ModifierOf(const Block& block) {
    std::vector<Block*> found;
    for (Block& other : blocks) {
      if (other.Modifies(block)) found.push_back(&other);
    }
    return found.size() == 1 ? found[0] : nullptr;
  }
  // Lists the last modifier of each chain that stands on the block; without any, the block itself. Modifiers
  // in instances don't count.
  std::vector<const Block*> LastOn(const Block& block) const {
    std::vector<const Block*> last;
    for (const Block& other : blocks) {
      if (!std::ranges::count(other.modified, &block)) continue;
      for (const Block* each : LastOn(other)) {
        if (!std::ranges::count(last, each)) last.push_back(each);
      }
    }
    return last.empty() ? std::vector{&block} : last;
  }
  // Whether the block modifies others, or is modified by another one.
  bool IsInAChain(const Block& block) const { return !block.modified.empty() || IsModified(block); }
  bool IsModified(const Block& block) const {
    return std::ranges::any_of(blocks, [&](const Block& other) { return other.Modifies(block); });
  }
  // Answers the number of the body that holds the element.
  int BodyOf(const ZORISpecObject_var& element) const;
  // Moves the elements to, before or after a body, set or block, and notes where the blocks lie. Unless the
  // answer is S_OK, the library may have left some elements where they were.
  HRESULT Move(const std::vector<ZORISpecObject_var>& elements, const ZORISpecObject_var& target,
               ZORMbiPositionForInsertion position);
  // Notes where the blocks lie after a move. Raises std::runtime_error when a block has moved that mustn't.
  void NoteMoved();

 private:
  std::vector<Block> BlocksIn(std::size_t body) const;
  void ReadModified(Block& block) const;
  void AddShown(const Block& block, std::vector<Block>& shown) const;
  // Appends what the solid shows of one block in an instance. `place` is its position in `inside`.
  void AddShownInside(const Block& instance, std::size_t place, std::vector<Block>& shown) const;
  void CheckMarks() const;
  void CheckNeeds() const;
  void CheckSubResults(std::size_t body, const std::vector<Block>& present) const;
  std::vector<double> Volumes() const;
  template <class Take>
  void ForEachFeature(Take take) {
    for (Block& block : blocks) {
      take(block.feature);
      for (Block& inner : block.inside) take(inner.feature);
    }
    for (Template& each : templates) take(each.feature);
    for (ZORISpecObject_var& body : bodies) take(body);
    for (ZORISpecObject_var& set : sets) take(set);
    for (auto& ofBody : subResults) {
      for (ZORISpecObject_var& subResult : ofBody) take(subResult);
    }
  }
};
