#include "Walk.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <stdexcept>

#include "Ancestors.h"
#include "Attribute.h"
#include "PrismShape.h"
#include "GhostMark.h"
#include "KeyNamed.h"
#include "OwnedList.h"
#include "PlainBody.h"
#include "TrevalonBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIFunctionalPartManagement.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecAttribute.h"
#include "ZORIUdfFeatureInstancePrivate.h"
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

// The name of the block that a feature is or was copied from.
std::string MarkOf(const ZORISpecObject_var& feature) {
  const ZORISpecAttrAccess_var access(feature);
  const ZORISpecAttrKey_var key = KeyNamed(access, "Walk");
  return key ? access->GetString(key).GetText() : "";
}

}  // namespace

// A modifier that doesn't take part shows what it modifies, as far as it can be built.
void Walk::AddShown(const Block& block, std::vector<Block>& shown) const {
  if (!block.inside.empty()) {
    if (block.Fails()) shown.push_back(block);
    for (std::size_t i = 0; i < block.inside.size(); ++i) {
      const auto modifies = [&](const Block& other) { return std::ranges::count(other.modifiedInside, i); };
      if (std::ranges::none_of(block.inside, modifies)) AddShownInside(block, block.inside[i], shown);
    }
    return;
  }
  if (block.TakesPart() || (!block.modified.empty() && block.Fails())) return shown.push_back(block);
  for (const Block* modified : block.modified) AddShown(*modified, shown);
}

void Walk::AddShownInside(const Block& instance, const Block& inner, std::vector<Block>& shown) const {
  if (instance.TakesPart() && inner.TakesPart()) return shown.push_back(inner);
  for (const Block* modified : inner.modified) AddShown(*modified, shown);
  for (const std::size_t place : inner.modifiedInside) AddShownInside(instance, instance.inside[place], shown);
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
  marked.insert(marked.end(), sets.begin(), sets.end());
  std::erase_if(marked, [](const ZORISpecObject_var& set) { return !set || IsAPlainBody(set); });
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

void Walk::CheckNeeds() const {
  for (const Block& block : blocks) {
    const ZORISpecAttrAccess_var access(block.feature);
    const ZORISpecAttrKey_var key = access ? KeyNamed(access, "Needs") : nullptr;
    ZORISpecObject_var needed;
    if (key) access->GetSpecObject(key, 0, needed.Receive());
    if (!block.feature || needed == (block.needed ? block.needed->feature : nullptr)) continue;
    throw std::runtime_error(block.name + (needed ? " needs something" : " doesn't need what it needed"));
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
  for (const ZORISpecObject_var& body : bodies) {
    volumes.push_back(body ? std::round(parts[0]->GetVolume(body)) : 0);
  }
  return volumes;
}

// When a block can't be built, the last good solid of its body stays. Where nothing is added there is none,
// whatever fails; only a modifier that fails keeps what it added before.
void Walk::Update() {
  std::vector<double> expected = Volumes();
  const std::string messages[] = {parts[0]->Update(), parts[1]->Update()};
  bool fails[2] = {};
  for (std::size_t i = 0; i < bodies.size(); ++i) {
    if (!bodies[i]) {
      expected[i] = 0;
      continue;
    }
    const std::vector<Block> present = BlocksIn(i);
    const bool isLate = std::ranges::any_of(present, &Block::Fails);
    const auto onlyRemoves = [](const Block& block) {
      return block.removes && !(block.isModifier && block.Fails());
    };
    if (!isLate || std::ranges::all_of(present, onlyRemoves)) expected[i] = VolumeOf(present);
    if (isLate) fails[PartOf(bodies[i]) == parts[1]] = true;
    if (!isLate) CheckSubResults(i, present);
  }

  CheckMarks();
  CheckNeeds();
  for (const int i : {0, 1}) {
    if (fails[i] && messages[i].empty())
      throw std::runtime_error("The update doesn't tell that a block fails.");
    if (!fails[i] && !messages[i].empty()) throw std::runtime_error("The update reports: " + messages[i]);
  }
  if (Volumes() == expected) return;
  throw std::runtime_error("The volumes are " + testing::PrintToString(Volumes()) + ", not " +
                           testing::PrintToString(expected));
}

void Walk::Reopen(std::unique_ptr<DesignedPart>& part, bool closeFirst) {
  std::vector<std::pair<ZORISpecObject_var*, unsigned int>> features;
  ForEachFeature([&](ZORISpecObject_var& feature) {
    if (feature && PartOf(feature) == part) features.emplace_back(&feature, ZORGetUniqueIdentifier(feature));
  });

  const std::string path =
      testing::TempDir() + "walk-" + std::to_string(getpid()) + (part == parts[0] ? "-0" : "-1") + ".part";
  part->Save(path);
  if (closeFirst) part = nullptr;
  part = std::make_unique<DesignedPart>(path);
  std::filesystem::remove(path);

  for (const auto& [feature, identifier] : features) {
    *feature = ZORSpecGetObjectDocument(part->GetPart())->FindFeature(identifier);
  }
}

namespace {
ZORISpecObject_var LeaderOf(const ZORISpecObject_var& feature) {
  const Attribute height(feature, prism::Height);
  ZORISpecAttrKey_var key;
  ZORISpecObject_var leader;
  if (height) height.access->GetValuatingAttribute(height.key, key.Receive(), leader.Receive());
  return leader;
}
}  // namespace

void Walk::ReadLeaders(Block& block) {
  const auto read = [&](Block& each) {
    each.leader = nullptr;
    const ZORISpecObject_var leader = each.feature ? LeaderOf(each.feature) : nullptr;
    if (!leader) return;
    for (const Block& other : blocks) {
      if (other.feature == leader) each.leader = &other;
      for (const Block& inner : other.inside) {
        if (inner.feature == leader) each.leader = &inner;
      }
    }
    if (!each.leader) throw std::runtime_error(block.name + " follows something unknown");
  };
  read(block);
  for (Block& inner : block.inside) read(inner);
}

void Walk::Follow() {
  const auto follow = [&](Block& each) {
    if (!each.leader) return;
    const Block* last = each.leader;
    while (last->leader) last = last->leader;
    each.size[2] = last->size[2];
    each.isBroken = last->isBroken;
  };
  for (Block& block : blocks) {
    follow(block);
    for (Block& inner : block.inside) follow(inner);
  }
  for (Template& each : templates) {
    for (Block& inner : each.inside) follow(inner);
  }
}

void Walk::Save(int part) {
  Saved& state = saved[part];
  state = {bodies, sets, subResults, blocks, templates, {}, testing::TempDir() + "walk-saved-" + std::to_string(getpid()) + "-" + std::to_string(part) + ".part"};
  ForEachFeatureIn(state, [&](ZORISpecObject_var& feature) {
    const bool isIn = feature && PartOf(feature) == parts[part];
    state.identifiers.push_back(isIn ? ZORGetUniqueIdentifier(feature) : 0);
    feature = nullptr;
  });
  parts[part]->Save(state.path);
}

bool Walk::Revert(int number) {
  if (saved[number].path.empty()) return false;
  Saved state = saved[number];
  const auto isHere = [&](const ZORISpecObject_var& feature) { return feature && PartOf(feature) == parts[number]; };
  // What the other part uses by now stays.
  auto identifier = state.identifiers.begin();
  std::vector<unsigned> of;
  for (std::size_t i = 0; i < blocks.size(); ++i) {
    const unsigned own = *identifier;
    identifier += 1 + static_cast<long>(state.blocks[i].inside.size());
    if (own && blocks[i].feature && !isHere(blocks[i].feature)) return false;
    of.push_back(own);
  }
  const auto clash = [&](auto& now) {
    for (auto& each : now) { if (*identifier++ && each && !isHere(each)) return true; }
    return false;
  };
  for (auto& each : templates) { if (*identifier++ && each.feature && !isHere(each.feature)) return false; }
  if (clash(bodies) || clash(sets)) return false;

  std::array<bool, 10> blockHere; std::array<bool, 2> templateHere; std::array<bool, 5> bodyHere; std::array<bool, 4> setHere;
  for (int i = 0; i < 10; ++i) blockHere[i] = isHere(blocks[i].feature);
  for (int i = 0; i < 2; ++i) templateHere[i] = isHere(templates[i].feature);
  for (int i = 0; i < 5; ++i) bodyHere[i] = isHere(bodies[i]);
  for (int i = 0; i < 4; ++i) setHere[i] = isHere(sets[i]);
  parts[number] = nullptr;
  parts[number] = std::make_unique<DesignedPart>(state.path);
  auto* const document = ZORSpecGetObjectDocument(parts[number]->GetPart());
  identifier = state.identifiers.begin();
  ForEachFeatureIn(state, [&](ZORISpecObject_var& feature) {
    const unsigned own = *identifier++;
    if (own) feature = document->FindFeature(own);
  });
  for (int i = 0; i < 10; ++i) {
    if (state.blocks[i].feature) blocks[i] = state.blocks[i];
    else if (blockHere[i]) blocks[i].feature = nullptr;
  }
  for (int i = 0; i < 2; ++i) {
    if (state.templates[i].feature) templates[i] = state.templates[i];
    else if (templateHere[i]) templates[i].feature = nullptr;
  }
  for (int i = 0; i < 5; ++i) {
    if (state.bodies[i]) bodies[i] = state.bodies[i], subResults[i] = state.subResults[i];
    else if (bodyHere[i]) bodies[i] = nullptr, subResults[i] = {};
  }
  for (int i = 0; i < 4; ++i) {
    if (state.sets[i]) sets[i] = state.sets[i];
    else if (setHere[i]) sets[i] = nullptr;
  }
  for (Block& block : blocks) if (block.feature) ReadLeaders(block);
  return true;
}

void Walk::ForgetRemoved() {
  Follow();
  ForEachFeature([](ZORISpecObject_var& feature) {
    if (feature && feature->IsNull()) feature = nullptr;
  });
  for (Block& block : blocks) {
    if (block.needed && !block.needed->feature) block.needed = nullptr;
    const auto forget = [&](Block& each) {
      if (each.leader && (!each.leader->feature || !LeaderOf(each.feature))) each.leader = nullptr;
    };
    if (block.feature) forget(block);
    else block.leader = nullptr;
    if (block.feature) for (Block& inner : block.inside) forget(inner);
    if (!block.feature) block.modified.clear();
    const auto isGone = [](const Block* modified) { return !modified->feature; };
    std::erase_if(block.modified, isGone);
    for (Block& inner : block.inside) std::erase_if(inner.modified, isGone);
  }
  for (Template& each : templates) {
    for (Block& inner : each.inside) if (inner.leader && !inner.leader->feature) inner.leader = nullptr;
    for (Block& inner : each.inside) std::erase_if(inner.modified, [](const Block* modified) { return !modified->feature; });
  }
}

int Walk::BodyOf(const ZORISpecObject_var& element) const {
  const auto body =
      std::ranges::find_if(bodies, [&](const auto& each) { return each && IsIn(element, each); });
  return static_cast<int>(body - bodies.begin());
}

std::unique_ptr<DesignedPart>& Walk::PartOf(const ZORISpecObject_var& feature) {
  return parts[ZORSpecGetObjectDocument(feature) != ZORSpecGetObjectDocument(parts[0]->GetPart())];
}

void Walk::Enter(Block& block, const ZORISpecObject_var& feature) {
  if (!KeyNamed(ZORISpecAttrAccess_var(feature), "Walk")) {
    ZORHandle<ZORISpecAttribute> attribute;
    feature->AddAttribute("Walk", tk_string, sp_NEUTRAL, attribute.Receive());
  }
  const ZORISpecAttrAccess_var access(feature);
  access->SetString(KeyNamed(access, "Walk"), block.name.c_str());
  block.feature = feature;
  block.body = BodyOf(feature);
  if (block.inside.empty()) return;

  OwnedList<ZORListValZORBaseUnknown_var> components;
  ZORIUdfFeatureInstancePrivate_var(feature)->GetComponents(components.Receive());
  for (const ZORBaseUnknown_var& component : components) {
    for (Block& inner : block.inside) {
      if (inner.name == MarkOf(component)) inner.feature = component;
    }
  }
}

std::vector<Block*> Walk::ListBlocksIn(const std::vector<ZORISpecObject_var>& elements) {
  std::vector<Block*> found;
  for (Block& block : blocks) {
    const auto holds = [&](const ZORISpecObject_var& element) { return IsIn(block.feature, element); };
    if (block.feature && std::ranges::any_of(elements, holds)) found.push_back(&block);
  }
  return found;
}

void Walk::Remove(const std::vector<ZORISpecObject_var>& elements, bool cuts) {
  const std::vector<Block*> going = ListBlocksIn(elements);
  ZORListValZORISpecObject_var features;
  for (const ZORISpecObject_var& element : elements) features.Append(element);
  cuts ? DesignedPart::Cut(elements) : TrevalonBasicServices::RemoveFeatures(features);
  for (Block& block : blocks) {
    if (block.feature && bool(block.feature->IsNull()) != (std::ranges::count(going, &block) > 0))
      throw std::runtime_error(block.name + (block.feature->IsNull() ? " goes, too." : " stays."));
  }
}

void Walk::NoteCopied(const std::vector<ZORISpecObject_var>& elements) {
  clipboard.clear();
  clipboardHasBody = std::ranges::count(bodies, elements[0]);
  clipboardHasSet =
      std::ranges::any_of(elements, [&](const auto& each) { return std::ranges::count(sets, each); });
  for (const Block* block : ListBlocksIn(elements)) {
    CopiedBlock& copied = clipboard.emplace_back(*block);
    if (block->needed) copied.needed = block->needed->feature;
    for (const Block* modified : block->modified) copied.modified.push_back(modified->feature);
    for (const Block& inner : block->inside) {
      for (const Block* modified : inner.modified) copied.insideModified.emplace_back(modified, modified->feature);
    }
  }
}

bool Walk::CanNotePasted() const {
  const auto free = std::ranges::count_if(blocks, [](const Block& block) { return !block.feature; });
  return free >= std::ssize(clipboard) && (!clipboardHasBody || std::ranges::count(bodies, nullptr));
}

void Walk::NotePasted() {
  for (const auto& part : parts) {
    for (const ZORISpecObject_var& body : part->ListBodies()) {
      if (!std::ranges::count(bodies, body)) *std::ranges::find(bodies, nullptr) = body;
    }
  }

  std::vector<Block*> copies(clipboard.size());
  for (const auto& part : parts) {
    for (const ZORISpecObject_var& feature : part->ListSpecifications()) {
      const bool isInside = AncestorOf<ZORIFunctionalSpecification>(feature);
      if (isInside || std::ranges::count(blocks, feature, &Block::feature)) continue;
      const auto source = std::ranges::find(clipboard, MarkOf(feature),
                                            [](const CopiedBlock& copied) { return copied.block.name; });
      if (source == clipboard.end()) throw std::runtime_error("Something comes along that wasn't copied.");
      Block*& copy = copies[source - clipboard.begin()];
      if (copy) throw std::runtime_error("A block is pasted twice.");
      copy = std::ranges::find_if(blocks, [](const Block& block) { return !block.feature; });
      const std::string ownName = copy->name;
      *copy = source->block;
      copy->name = ownName;
      Enter(*copy, feature);
    }
  }

  // What was copied along, or what is still there.
  const auto find = [&](const Block& copy, const ZORISpecObject_var& linked) -> const Block* {
    for (std::size_t i = 0; i < clipboard.size(); ++i) {
      if (clipboard[i].block.feature == linked) return copies[i];
    }
    const auto found = std::ranges::find(blocks, linked, &Block::feature);
    return linked && found != blocks.end() && PartOf(linked) == PartOf(copy.feature) ? found : nullptr;
  };
  for (Block* copy : copies) {
    if (copy) ReadLeaders(*copy);
  }
  for (std::size_t i = 0; i < clipboard.size(); ++i) {
    Block* const copy = copies[i];
    if (!copy) throw std::runtime_error("A block isn't pasted.");
    // Only what is copied with its body may use other bodies. Else a modifier forgets all at once.
    const auto leaves = [&](const Block* linked) {
      return linked && !clipboardHasBody && linked->body != copy->body;
    };
    copy->needed = find(*copy, clipboard[i].needed);
    if (leaves(copy->needed)) copy->needed = nullptr;
    copy->modified.clear();
    for (const ZORISpecObject_var& modified : clipboard[i].modified) {
      if (const Block* const found = find(*copy, modified)) copy->modified.push_back(found);
    }
    if (std::ranges::any_of(copy->modified, leaves)) copy->modified.clear();
    for (Block& inner : copy->inside) {
      std::vector<const Block*> kept;
      for (const Block* modified : inner.modified) {
        // By its feature when copied: the place may hold another block by now.
        const auto& known = clipboard[i].insideModified;
        const auto at = std::ranges::find(known, modified, [](const auto& pair) { return pair.first; });
        if (const Block* const found = find(*copy, at->second)) kept.push_back(found);
      }
      inner.modified = kept;
      if (std::ranges::any_of(kept, leaves)) inner.modified.clear();
    }
  }
}

HRESULT Walk::Move(const std::vector<ZORISpecObject_var>& elements, const ZORISpecObject_var& target,
                   ZORMbiPositionForInsertion position) {
  HRESULT result = E_FAIL;
  if (elements.size() == 1) {
    result = ZORIFunctionalPartManagement_var(PartOf(target)->GetPart())
                 ->ChangePosition(elements[0], target, position);
  } else {
    ZORListValZORBaseUnknown_var selection;
    for (const ZORISpecObject_var& element : elements) selection.Append(element);
    ZORListValZORISpecObject_var oldBodies;
    ZORFMChangePositionInfos infos;
    result = TrevalonChangePositionServices::ChangePosition(selection, target, FALSE, oldBodies, nullptr,
                                                            position, infos);
  }
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);

  NoteMoved();
  if (result != S_OK) return result;
  for (const ZORISpecObject_var& element : elements) {
    if (BodyOf(element) != BodyOf(target)) throw std::runtime_error("A move that succeeds leaves something.");
  }
  return result;
}

void Walk::NoteMoved() {
  std::vector<Block*> moved;
  for (Block& block : blocks) {
    if (!block.feature || BodyOf(block.feature) == block.body) continue;
    if (!block.isActive) throw std::runtime_error("An inactive block changes its body.");
    block.body = BodyOf(block.feature);
    moved.push_back(&block);
  }
  for (Block* block : moved) {
    if (block->needed && block->needed->body != block->body) block->needed = nullptr;
  }
  for (const Block& block : blocks) {
    for (const Block* modified : block.modified) {
      if (modified->body != block.body) throw std::runtime_error("A modifier parts from what it modifies.");
    }
    for (const Block& inner : block.inside) {
      for (const Block* modified : inner.modified) {
        if (modified->body != block.body) throw std::runtime_error("An instance parts from what it modifies.");
      }
    }
  }
}
