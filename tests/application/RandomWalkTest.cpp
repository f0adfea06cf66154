// Whatever a designer does to a part, its solid is all that is added, less what is removed. Random walks change small
// parts of blocks on a grid, and compare the volume after each update with the cells that this rule leaves.
//
// A failure shows its seed and the fewest steps that lead to it. WALKS=5000 in the environment takes more walks than
// the usual ones. To widen the walks, enter what a designer can do besides in `Steps`.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <random>

#include "Ancestors.h"
#include "Walk.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIInstance.h"
#include "ZORKeshValue.h"

namespace {

// Gives numbers from 0 to below the count, the same ones whenever the step is taken.
class Dice {
 public:
  explicit Dice(unsigned step) : m_random(step) {}
  int operator()(int count) { return static_cast<int>(m_random() % static_cast<unsigned>(count)); }

 private:
  std::mt19937 m_random;
};

std::string Text(const std::array<int, 3>& cells) { return testing::PrintToString(cells); }

// What can be moved, or moved to.
struct Named {
  std::string name;
  ZORISpecObject_var feature;
};

std::vector<Named> ListPresent(const Walk& walk) {
  std::vector<Named> present;
  for (const Block& block : walk.blocks) present.push_back({block.name, block.feature});
  for (const ZORISpecObject_var& set : walk.sets) {
    present.push_back({"set " + std::to_string(&set - walk.sets.data()), set});
  }
  std::erase_if(present, [](const Named& each) { return !each.feature; });
  for (const ZORISpecObject_var& body : walk.bodies) {
    present.push_back({"body " + std::to_string(&body - walk.bodies.data()), body});
  }
  return present;
}

// What a designer does. It tells what it did; empty when there was nothing to do.
struct Step {
  enum Object { Part, ABlock } object;  // ABlock: one that is in the part
  int weight;                           // how often it comes, among the others
  std::string (*take)(Walk& walk, Block& block, Dice& dice);
};

constexpr Step Steps[] = {
    {Step::Part, 5,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       if (block.feature) return "";
       block = {.name = block.name, .body = dice(3) / 2, .removes = dice(3) == 0};
       block.isModifier = !block.removes && dice(3) == 0;
       for (int& cell : block.corner) cell = dice(Block::Reach);
       for (int& cells : block.size) cells = 1 + dice(Block::Reach);
       const ZORISpecObject_var& body = walk.bodies[block.body];
       const char* const name = block.name.c_str();
       block.feature = block.isModifier
                           ? walk.part->AddModifier(name, block.Size(), block.Corner(), body)
                           : walk.part->AddBlock(name, block.Size(), block.Corner(), block.Operand(), body);
       return (block.isModifier ? "New modifier " : "New block ") + block.name + " in body " +
              std::to_string(block.body) + ", " + block.Operand() + ", " + Text(block.size) + " at " +
              Text(block.corner);
     }},
    {Step::ABlock, 3,
     [](Walk&, Block& block, Dice& dice) {
       for (int& cell : block.corner) cell = dice(Block::Reach);
       DesignedPart::SetCorner(block.feature, block.Corner());
       return "at " + Text(block.corner);
     }},
    {Step::ABlock, 3,
     [](Walk&, Block& block, Dice& dice) {
       block.size[2] = 1 + dice(Block::Reach);
       block.isBroken = false;
       DesignedPart::SetHeight(block.feature, block.Height());
       return "height " + std::to_string(block.size[2]);
     }},
    {Step::ABlock, 2,
     [](Walk&, Block& block, Dice&) -> std::string {
       block.isBroken = !block.isBroken;
       DesignedPart::SetHeight(block.feature, block.Height());
       return block.isBroken ? "broken" : "mended";
     }},
    {Step::ABlock, 3,
     [](Walk& walk, Block& block, Dice&) -> std::string {
       if (walk.IsInAChain(block)) return "";  // what isn't shown has the modifier's operand
       block.removes = !block.removes;
       DesignedPart::SetOperand(block.feature, block.Operand());
       return block.Operand();
     }},
    {Step::ABlock, 3,
     [](Walk&, Block& block, Dice& dice) {
       block.isActive = !block.isActive;
       const bool byParameter = dice(2) == 0;
       if (byParameter) {
         ZORIInstance_var(block.feature)->SetValue("Activity", ZORKeshValue::OfBoolean(block.isActive));
       } else {
         DesignedPart::SetActive(block.feature, block.isActive);
       }
       return std::string(block.isActive ? "active" : "inactive") + (byParameter ? " by its parameter" : "");
     }},
    {Step::ABlock, 2,
     [](Walk& walk, Block& block, Dice& dice) {
       std::vector<ZORISpecObject_var> local;
       std::string ghosts;
       for (Block& other : walk.blocks) {
         if (!other.feature || other.body != block.body) continue;
         other.isGhost = &other != &block && dice(2) == 0;
         other.isGhost ? void(ghosts += " " + other.name) : local.push_back(other.feature);
       }
       walk.part->WorkOn(local);
       return "worked on, ghosts:" + ghosts;
     }},
    {Step::ABlock, 1,
     [](Walk& walk, Block& block, Dice&) -> std::string {
       for (Block& other : walk.blocks) other.isGhost = other.isGhost && other.body != block.body;
       walk.part->WorkOn({walk.bodies[block.body]});
       return "all of its body worked on";
     }},
    {Step::ABlock, 1,
     [](Walk&, Block& block, Dice&) -> std::string {
       DesignedPart::Remove(block.feature);
       return "removed";
     }},
    {Step::ABlock, 1,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       const Block& other = walk.blocks[dice(walk.blocks.size())];
       if (!other.feature || other.DependsOn(block)) return "";
       DesignedPart::SetNeeded(block.feature, other.feature);
       block.needed = &other;
       return "needs " + other.name;
     }},
    {Step::ABlock, 4,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       const Block& other = walk.blocks[dice(walk.blocks.size())];
       if (!block.isModifier || !other.feature || other.body != block.body || other.DependsOn(block) ||
           block.removes != other.removes)
         return "";
       DesignedPart::Modify(other.feature, block.feature);
       block.Modify(other);
       return "modifies " + other.name;
     }},
    {Step::ABlock, 2,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       const Block& other = walk.blocks[dice(walk.blocks.size())];
       Block* const next = other.feature ? walk.ModifierOf(other) : nullptr;
       if (!next || !block.isModifier || next->body != block.body || walk.IsInAChain(block) ||
           block.DependsOn(*next) || next->DependsOn(block) || block.removes != other.removes) {
         return "";
       }
       ZORIFmLocalModifierMngt_var none;
       if (Failed(ZORIFmLocalModifier_var(block.feature)
                      ->InsertInLocalModifierChain(ZORIFmLocalModifierMngt_var(other.feature),
                                                   ZORMbiPositionForInsertion_After, &none.Receive())))
         throw std::runtime_error("The insertion is refused.");
       block.modified = std::exchange(next->modified, {&block});
       return "modifies " + other.name + " before " + next->name;
     }},
    {Step::ABlock, 2,
     [](Walk& walk, Block& block, Dice&) -> std::string {
       Block* const next = walk.ModifierOf(block);
       if (block.modified.empty() || !next) return "";
       ZORIFmLocalModifierMngt_var none;
       if (Failed(ZORIFmLocalModifier_var(block.feature)->RemoveInLocalModifierChain(&none.Receive())))
         throw std::runtime_error("The modifier can't leave its chain.");
       std::erase(next->modified, &block);
       for (const Block* each : std::exchange(block.modified, {})) next->Modify(*each);
       return "leaves its chain to " + next->name;
     }},
    {Step::ABlock, 1,
     [](Walk&, Block& block, Dice&) -> std::string {
       if (block.modified.empty()) return "";
       ZORIFmLocalModifier_var(block.feature)->UnsetModifiedFeature(nullptr);
       block.modified.clear();
       return "modifies nothing";
     }},
    {Step::ABlock, 2,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       const Block& other = walk.blocks[dice(walk.blocks.size())];
       if (!other.feature || &block == &other || FatherOf(block.feature) != FatherOf(other.feature))
         return "";
       DesignedPart::MoveBefore(other.feature, block.feature);
       return "before " + other.name;
     }},
    {Step::ABlock, 2,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       const int number = dice(walk.sets.size());
       const ZORISpecObject_var& outer = walk.sets[dice(walk.sets.size())];
       const bool isNested = outer && walk.BodyOf(outer) == block.body;
       ZORISpecObject_var& set = walk.sets[number];
       if (!set) set = walk.part->AddSet(isNested ? outer : walk.bodies[block.body]);
       if (walk.BodyOf(set) != block.body) return "";
       DesignedPart::MoveInto(set, block.feature);
       return "into set " + std::to_string(number);
     }},
    {Step::Part, 5,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       const std::vector<Named> present = ListPresent(walk);
       const Named& target = present[dice(present.size())];
       std::vector<ZORISpecObject_var> elements;
       std::string text = "Move";
       for (int count = 1 + dice(3); count > 0; --count) {
         const Named& element = present[dice(present.size())];
         if (std::ranges::count(elements, element.feature)) continue;
         elements.push_back(element.feature);
         text += " " + element.name;
       }
       const auto position = static_cast<ZORMbiPositionForInsertion>(dice(4));
       constexpr const char* Places[] = {" to ", " before ", " after ", " into "};
       text += Places[position] + target.name;
       try {
         return text + (walk.Move(elements, target.feature, position) == S_OK ? "" : ", not all");
       } catch (const std::exception& fault) {
         throw std::runtime_error(text + ": " + fault.what());
       }
     }},
    {Step::Part, 1,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       const int number = dice(walk.sets.size());
       const ZORISpecObject_var set = walk.sets[number];
       if (!set) return "";
       const bool keepsContent = dice(2) == 0;
       keepsContent ? DesignedPart::Dissolve(set) : DesignedPart::Remove(set);
       return (keepsContent ? "Dissolve set " : "Remove set ") + std::to_string(number);
     }},
    {Step::Part, 2,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       const int number = dice(walk.bodies.size());
       const bool removed = dice(2) == 0;
       ZORISpecObject_var& subResult = walk.subResults[number][removed];
       const std::string which =
           " sub result of body " + std::to_string(number) + (removed ? ", Removed" : ", Added");
       if (subResult) {
         DesignedPart::Remove(subResult);
         return "Remove" + which;
       }
       const bool hasBlocks = std::ranges::any_of(walk.blocks, [&](const Block& block) {
         return block.feature && block.body == number && block.removes == removed;
       });
       if (!hasBlocks) return "";  // refused: there is nothing to show
       subResult = walk.part->AddSubResult(removed ? operand::Removed : operand::Added, walk.bodies[number]);
       return "New" + which;
     }},
    {Step::Part, 1,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       const bool closesFirst = dice(2) == 0;
       walk.Reopen(closesFirst);
       return closesFirst ? "Save, close and open" : "Save and open, then close the first";
     }},
    {Step::Part, 6,
     [](Walk& walk, Block&, Dice&) -> std::string {
       walk.Update();
       return "Update";
     }},
};

const Step& ChooseStep(Dice& dice) {
  int left = 0;
  for (const Step& step : Steps) left += step.weight;
  left = dice(left);
  const Step* step = Steps;
  while (left >= step->weight) left -= (step++)->weight;
  return *step;
}

std::string Take(Walk& walk, unsigned number) {
  Dice dice(number);
  const Step& step = ChooseStep(dice);
  Block& block = walk.blocks[dice(walk.blocks.size())];
  if (step.object == Step::ABlock && !block.feature) return "";
  const std::string done = step.take(walk, block, dice);
  walk.ForgetRemoved();
  if (done.empty()) return "";
  return "  " + (step.object == Step::ABlock ? block.name + ": " : "") + done + "\n";
}

// The steps up to the fault and what it is; empty when there is none.
std::string FaultIn(const std::vector<unsigned>& steps) {
  std::string done;
  try {
    Walk walk;
    for (const unsigned step : steps) done += Take(walk, step);
    walk.Update();
    return "";
  } catch (const std::exception& fault) {
    return done + fault.what();
  }
}

// Leaves out what the fault doesn't need, until each step counts.
void Shorten(std::vector<unsigned>& steps) {
  const std::size_t before = steps.size();
  for (std::size_t i = before; i-- > 0;) {
    std::vector<unsigned> fewer = steps;
    fewer.erase(fewer.begin() + i);
    if (!FaultIn(fewer).empty()) steps = fewer;
  }
  if (steps.size() < before) Shorten(steps);
}

class RandomWalk : public testing::TestWithParam<int> {};

TEST_P(RandomWalk, GivesTheSolidThatTheBlocksMean) {
  std::mt19937 random(GetParam());
  std::vector<unsigned> steps(40);
  std::ranges::generate(steps, random);
  if (FaultIn(steps).empty()) return;
  Shorten(steps);
  FAIL() << "Seed " << GetParam() << "\n" << FaultIn(steps);
}

int CountWalks() {
  const char* const asked = std::getenv("WALKS");
  return asked ? std::atoi(asked) : 60;
}
INSTANTIATE_TEST_SUITE_P(Seed, RandomWalk, testing::Range(0, CountWalks()));

}  // namespace
