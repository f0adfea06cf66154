// Whatever a designer does to a part, its solid is all that is added, less what is removed. Random walks change small
// parts of blocks on a grid, and compare the volume after each update with the cells that this rule leaves.
//
// A failure shows its seed and the fewest steps that lead to it. WALKS=5000 in the environment takes more walks than
// the usual ones. To widen the walks, enter what a designer can do besides in `Steps`.
#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <memory>
#include <random>
#include <stdexcept>

#include "Ancestors.h"
#include "DesignedPart.h"
#include "ZORGetUniqueIdentifier.h"

namespace {

constexpr int Reach =
    3;  // a block begins in one of the first cells along each axis, and takes no more than this
constexpr double CellSize = 10;

// Gives numbers from 0 to below the count, the same ones whenever the step is taken.
class Dice {
 public:
  explicit Dice(unsigned step) : m_random(step) {}
  int operator()(int count) { return static_cast<int>(m_random() % static_cast<unsigned>(count)); }

 private:
  std::mt19937 m_random;
};

struct Block {
  std::string name;
  ZORISpecObject_var feature = nullptr;  // null: not in the part
  int body = 0;
  std::array<int, 3> corner = {}, size = {};
  bool removes = false, isActive = true, isBroken = false;
  const Block* needed = nullptr;  // updated before this one

  bool TakesPart() const { return feature && isActive; }
  bool Fails() const { return TakesPart() && (isBroken || (needed && needed->Fails())); }
  const char* Operand() const { return removes ? operand::Removed : operand::Added; }
  Triple Corner() const { return {corner[0] * CellSize, corner[1] * CellSize, corner[2] * CellSize}; }
  double Height() const { return isBroken ? -1 : size[2] * CellSize; }
  bool Holds(const std::array<int, 3>& cell) const {
    for (int i = 0; i < 3; ++i) {
      if (cell[i] < corner[i] || cell[i] >= corner[i] + size[i]) return false;
    }
    return true;
  }
};

struct Body {
  ZORISpecObject_var feature;
  std::array<ZORISpecObject_var, 2> sets = {};  // null: not in the part
};

struct Walk {
  std::unique_ptr<DesignedPart> part = std::make_unique<DesignedPart>();
  std::array<Body, 2> bodies = {{{part->GetBody()}, {part->AddBody()}}};
  std::array<Block, 7> blocks = {{{"a"}, {"b"}, {"c"}, {"d"}, {"e"}, {"f"}, {"g"}}};

  void Update();
  void Reopen(bool closeFirst);
  void ForgetRemoved();

 private:
  std::vector<Block> BlocksIn(std::size_t body) const;
  std::vector<double> Volumes() const;
  template <class Take>
  void ForEachFeature(Take take) {
    for (Block& block : blocks) take(block.feature);
    for (Body& body : bodies) {
      take(body.feature);
      for (ZORISpecObject_var& set : body.sets) take(set);
    }
  }
};

double VolumeOf(const std::vector<Block>& blocks) {
  constexpr int Side = 2 * Reach - 1;
  int cells = 0;
  for (int i = 0; i < Side * Side * Side; ++i) {
    bool isAdded = false, isRemoved = false;
    for (const Block& block : blocks) {
      if (!block.Holds({i % Side, i / Side % Side, i / Side / Side})) continue;
      (block.removes ? isRemoved : isAdded) = true;
    }
    if (isAdded && !isRemoved) ++cells;
  }
  return cells * CellSize * CellSize * CellSize;
}

// Those that take part in its solid.
std::vector<Block> Walk::BlocksIn(std::size_t body) const {
  std::vector<Block> found;
  std::ranges::copy_if(blocks, std::back_inserter(found), [&](const Block& block) {
    return block.TakesPart() && block.body == static_cast<int>(body);
  });
  return found;
}

std::vector<double> Walk::Volumes() const {
  std::vector<double> volumes;
  for (const Body& body : bodies) volumes.push_back(std::round(part->GetVolume(body.feature)));
  return volumes;
}

// When a block can't be built, the last good solid of its body stays. Where nothing is added there is none, whatever
// fails.
void Walk::Update() {
  std::vector<double> expected = Volumes();
  const std::string message = part->Update();
  bool fails = false;
  for (std::size_t i = 0; i < bodies.size(); ++i) {
    const std::vector<Block> present = BlocksIn(i);
    const bool isLate = std::ranges::any_of(present, &Block::Fails);
    if (!isLate || std::ranges::all_of(present, &Block::removes)) expected[i] = VolumeOf(present);
    fails = fails || isLate;
  }

  if (fails && message.empty()) throw std::runtime_error("The update doesn't tell that a block fails.");
  if (!fails && !message.empty()) throw std::runtime_error("The update reports: " + message);
  if (Volumes() == expected) return;
  throw std::runtime_error("The volumes are " + testing::PrintToString(Volumes()) + ", not " +
                           testing::PrintToString(expected));
}

void Walk::Reopen(bool closeFirst) {
  std::vector<unsigned int> identifiers;
  ForEachFeature([&](const ZORISpecObject_var& feature) {
    identifiers.push_back(feature ? ZORGetUniqueIdentifier(feature) : 0);
  });

  const std::string path = testing::TempDir() + "walk-" + std::to_string(getpid()) + ".part";
  part->Save(path);
  if (closeFirst) part = nullptr;
  part = std::make_unique<DesignedPart>(path);
  std::filesystem::remove(path);

  auto next = identifiers.begin();
  ForEachFeature([&](ZORISpecObject_var& feature) {
    feature = ZORSpecGetObjectDocument(part->GetPart())->FindFeature(*next++);
  });
}

void Walk::ForgetRemoved() {
  ForEachFeature([](ZORISpecObject_var& feature) {
    if (feature && feature->IsNull()) feature = nullptr;
  });
  for (Block& block : blocks) {
    if (block.needed && !block.needed->feature) block.needed = nullptr;
  }
}

std::string Text(const std::array<int, 3>& cells) { return testing::PrintToString(cells); }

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
       for (int& cell : block.corner) cell = dice(Reach);
       for (int& cells : block.size) cells = 1 + dice(Reach);
       const Triple size = {block.size[0] * CellSize, block.size[1] * CellSize, block.Height()};
       block.feature = walk.part->AddBlock(block.name.c_str(), size, block.Corner(), block.Operand(),
                                           walk.bodies[block.body].feature);
       return "New block " + block.name + " in body " + std::to_string(block.body) + ", " + block.Operand() +
              ", " + Text(block.size) + " at " + Text(block.corner);
     }},
    {Step::ABlock, 3,
     [](Walk&, Block& block, Dice& dice) {
       for (int& cell : block.corner) cell = dice(Reach);
       DesignedPart::SetCorner(block.feature, block.Corner());
       return "at " + Text(block.corner);
     }},
    {Step::ABlock, 3,
     [](Walk&, Block& block, Dice& dice) {
       block.size[2] = 1 + dice(Reach);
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
     [](Walk&, Block& block, Dice&) -> std::string {
       block.removes = !block.removes;
       DesignedPart::SetOperand(block.feature, block.Operand());
       return block.Operand();
     }},
    {Step::ABlock, 3,
     [](Walk&, Block& block, Dice&) -> std::string {
       block.isActive = !block.isActive;
       DesignedPart::SetActive(block.feature, block.isActive);
       return block.isActive ? "active" : "inactive";
     }},
    {Step::ABlock, 1,
     [](Walk&, Block& block, Dice&) -> std::string {
       DesignedPart::Remove(block.feature);
       return "removed";
     }},
    {Step::ABlock, 1,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       const Block& other = walk.blocks[dice(walk.blocks.size())];
       if (!other.feature || &other >= &block) return "";  // no cycles
       DesignedPart::SetNeeded(block.feature, other.feature);
       block.needed = &other;
       return "needs " + other.name;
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
     [](Walk& walk, Block& block, Dice& dice) {
       Body& body = walk.bodies[block.body];
       const int number = dice(body.sets.size());
       ZORISpecObject_var& set = body.sets[number];
       const ZORISpecObject_var& other = body.sets[1 - number];
       if (!set) set = walk.part->AddSet(other ? other : body.feature);
       DesignedPart::MoveInto(set, block.feature);
       return "into set " + std::to_string(number);
     }},
    {Step::ABlock, 1,
     [](Walk& walk, Block& block, Dice&) -> std::string {
       DesignedPart::MoveInto(walk.bodies[block.body].feature, block.feature);
       return "out of all sets";
     }},
    {Step::Part, 1,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       const int body = dice(walk.bodies.size()), number = dice(2);
       const ZORISpecObject_var set = walk.bodies[body].sets[number];
       if (!set) return "";
       const bool keepsContent = dice(2) == 0;
       keepsContent ? DesignedPart::Dissolve(set) : DesignedPart::Remove(set);
       return (keepsContent ? "Dissolve set " : "Remove set ") + std::to_string(number) + " of body " +
              std::to_string(body);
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
  return asked ? std::atoi(asked) : 100;
}
INSTANTIATE_TEST_SUITE_P(Seed, RandomWalk, testing::Range(0, CountWalks()));

}  // namespace
