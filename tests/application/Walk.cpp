#include "Walk.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <stdexcept>

#include "Ancestors.h"
#include "GhostMark.h"
#include "TrevalonChangePositionServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIFunctionalPartManagement.h"
#include "ZORMbiErrorServices.h"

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

bool IsIn(ZORISpecObject_var element, const ZORISpecObject_var& set) {
  while (element && element != set) element = FatherOf(element);
  return element;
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
  std::vector<ZORISpecObject_var> marked(bodies.begin(), bodies.end());
  std::ranges::copy_if(sets, std::back_inserter(marked), [](const auto& set) { return bool(set); });
  for (const ZORISpecObject_var& set : marked) {
    bool holds[2] = {};
    for (const Block& block : blocks) {
      if (IsIn(block.feature, set)) holds[block.isGhost] = true;
    }
    GhostMark mark;
    ReadGhostMark(set, mark);
    const GhostMark expected = !holds[true]   ? ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_NoGhost
                               : holds[false] ? ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Mixed
                                              : ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Ghost;
    if (mark != expected) throw std::runtime_error("A set tells its ghosts wrongly.");
  }
}

void Walk::CheckSubResults(std::size_t body, const std::vector<Block>& present) const {
  for (const bool removed : {false, true}) {
    const ZORISpecObject_var& subResult = subResults[body][removed];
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
  for (const ZORISpecObject_var& body : bodies) volumes.push_back(std::round(part->GetVolume(body)));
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
    if (!isLate) CheckSubResults(i, present);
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

int Walk::BodyOf(const ZORISpecObject_var& element) const { return IsIn(element, bodies[1]) ? 1 : 0; }

HRESULT Walk::Move(const std::vector<ZORISpecObject_var>& elements, const ZORISpecObject_var& target,
                   ZORMbiPositionForInsertion position) {
  HRESULT result = E_FAIL;
  if (elements.size() == 1) {
    result = ZORIFunctionalPartManagement_var(part->GetPart())->ChangePosition(elements[0], target, position);
  } else {
    ZORListValZORBaseUnknown_var selection;
    for (const ZORISpecObject_var& element : elements) selection.Append(element);
    ZORListValZORISpecObject_var oldBodies;
    ZORFMChangePositionInfos infos;
    result = TrevalonChangePositionServices::ChangePosition(selection, target, FALSE, oldBodies, nullptr,
                                                            position, infos);
  }
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);

  std::vector<Block*> moved;
  for (Block& block : blocks) {
    if (!block.feature || BodyOf(block.feature) == block.body) continue;
    if (!block.isActive) throw std::runtime_error("An inactive block changes its body.");
    block.body = 1 - block.body;
    moved.push_back(&block);
  }
  for (Block* block : moved) {
    if (block->needed && block->needed->body != block->body) block->needed = nullptr;
  }
  for (const Block& block : blocks) {
    for (const Block* modified : block.modified) {
      if (modified->body != block.body) throw std::runtime_error("A modifier parts from what it modifies.");
    }
  }
  if (result != S_OK) return result;
  for (const ZORISpecObject_var& element : elements) {
    if (BodyOf(element) != BodyOf(target)) throw std::runtime_error("A move that succeeds leaves something.");
  }
  return result;
}
