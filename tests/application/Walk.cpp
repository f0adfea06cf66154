#include "Walk.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <stdexcept>

#include "Ancestors.h"
#include "ZORGetUniqueIdentifier.h"

namespace {

double VolumeOf(const std::vector<Block>& blocks) {
  constexpr int Side = 2 * Block::Reach - 1;
  int cells = 0;
  for (int i = 0; i < Side * Side * Side; ++i) {
    bool isAdded = false, isRemoved = false;
    for (const Block& block : blocks) {
      if (!block.Holds({i % Side, i / Side % Side, i / Side / Side})) continue;
      (block.removes ? isRemoved : isAdded) = true;
    }
    if (isAdded && !isRemoved) ++cells;
  }
  return cells * std::pow(Block::CellSize, 3);
}

}  // namespace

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

bool Walk::MoveToOtherBody(const ZORISpecObject_var& element, int body) {
  std::vector<Block*> moved;
  for (Block& block : blocks) {
    ZORISpecObject_var around = block.feature;
    while (around && around != element) around = FatherOf(around);
    if (around) moved.push_back(&block);
  }
  if (!std::ranges::all_of(moved, &Block::isActive)) return false;
  DesignedPart::MoveInto(bodies[body].feature, element);
  for (Block* block : moved) block->body = body;
  for (Block* block : moved) {
    if (block->needed && block->needed->body != body) block->needed = nullptr;
  }
  return true;
}
