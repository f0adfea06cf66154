#include "Walk.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <stdexcept>

#include "Ancestors.h"
#include "GhostMark.h"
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

// A modifier that doesn't take part shows what it modifies, as far as it can be built.
void Walk::AddShown(const Block& block, std::vector<Block>& shown) const {
  if (block.TakesPart() || (!block.modified.empty() && block.Fails())) return shown.push_back(block);
  for (const Block* modified : block.modified) AddShown(*modified, shown);
}

// Those that make its solid.
std::vector<Block> Walk::BlocksIn(std::size_t body) const {
  std::vector<Block> found;
  for (const Block& block : blocks) {
    if (block.feature && block.body == static_cast<int>(body) && !IsModified(block)) AddShown(block, found);
  }
  return found;
}

// Each body and set tells how many of its blocks are ghosts.
void Walk::CheckMarks() const {
  for (const Body& body : bodies) {
    for (const ZORISpecObject_var& set : {body.feature, body.sets[0], body.sets[1]}) {
      if (!set) continue;
      bool holds[2] = {};
      for (const Block& block : blocks) {
        ZORISpecObject_var father = FatherOf(block.feature);
        while (father && father != set) father = FatherOf(father);
        if (father) holds[block.isGhost] = true;
      }
      GhostMark mark;
      ReadGhostMark(set, mark);
      const GhostMark expected = !holds[true]   ? ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_NoGhost
                                 : holds[false] ? ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Mixed
                                                : ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Ghost;
      if (mark != expected) throw std::runtime_error("A set tells its ghosts wrongly.");
    }
  }
}

void Walk::CheckSubResults(const Body& body, const std::vector<Block>& present) const {
  for (const bool removed : {false, true}) {
    const ZORISpecObject_var& subResult = body.subResults[removed];
    if (!subResult) continue;
    std::vector<Block> shown;
    for (Block block : present) {
      if (block.removes != removed) continue;
      block.removes = false;
      shown.push_back(block);
    }
    const double volume = std::round(DesignedPart::GetVolumeOf(subResult));
    if (volume == VolumeOf(shown)) continue;
    throw std::runtime_error("A sub result has the volume " + std::to_string(volume) + ", not " +
                             std::to_string(VolumeOf(shown)));
  }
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
    if (!isLate) CheckSubResults(bodies[i], present);
  }

  CheckMarks();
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
    if (!block.feature) block.modified.clear();
    std::erase_if(block.modified, [](const Block* modified) { return !modified->feature; });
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
  const auto isMoved = [&](const Block& block) { return std::ranges::find(moved, &block) != moved.end(); };
  for (const Block& modifier : blocks) {
    for (const Block* modified : modifier.modified) {
      if (isMoved(modifier) != isMoved(*modified)) return false;
    }
  }
  DesignedPart::MoveInto(bodies[body].feature, element);
  for (Block* block : moved) block->body = body;
  for (Block* block : moved) {
    if (block->needed && block->needed->body != body) block->needed = nullptr;
  }
  return true;
}
