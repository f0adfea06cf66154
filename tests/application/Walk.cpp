/*
 * Plays changes to real parts alongside a simple model of blocks and throws a runtime_error as
 * soon as the two disagree. The entries of blocks are reusable slots: each holds the handle of a
 * live feature or null, and links between blocks are pointers into that array. Remove, Move and
 * NotePasted bring the model in line after a change, and Update compares volumes, ghost marks and
 * needs with what the model predicts. Two orders matter: ForgetRemoved must follow a removal
 * before the emptied slots can be reused, and NoteCopied must come before NotePasted.
 */
#include "Walk.h"
#include "ScratchFolder.h"

#include <gtest/gtest.h>
#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "Ancestors.h"
#include "GhostMark.h"
#include "KeyNamed.h"
#include "OwnedList.h"
#include "PlainBody.h"
#include "TrevalonBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFunctionalPartManagement.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecAttribute.h"
#include "ZORIUdfFeatureInstancePrivate.h"
#include "ZORMbiErrorServices.h"

namespace {

// Counts cells of a cubic grid instead of intersecting solids. A cell counts when at least one
// adding block and no removing block holds it, so overlaps count once and the order of the blocks
// doesn't matter.
double VolumeOf(const std::vector<Block>& blocks) {
  constexpr int Side = 2 * Block::Reach - 1;
  int cells = 0;
  for (int i = 0; i < Side * Side * Side; ++i) {
    bool isAdded = false, isRemoved = false;
    for (const Block& block : blocks) {
      // The single index is split into three coordinates, the first running fastest. If Side were
      // 5, index 38 would give 38 % 5 = 3, 38 / 5 % 5 = 2 and 38 / 25 = 1.
      if (!block.Holds({i % Side, i / Side % Side, i / Side / Side})) continue;
      (block.removes ? isRemoved : isAdded) = true;
    }
    if (isAdded && !isRemoved) ++cells;
  }
  return cells * std::pow(Block::CellSize, 3);
}

// Climbs from father to father until it meets the set or runs out. An element counts as being in
// itself, and nothing is in a null set.
bool IsIn(ZORISpecObject_var element, const ZORISpecObject_var& set) {
  while (element && element != set) element = FatherOf(element);
  return element;
}

// Answers the name of the `Block` that stands for the feature in the walk. A new copy still bears the name of
// its source's `Block`.
std::string MarkOf(const ZORISpecObject_var& feature) {
  const ZORISpecAttrAccess_var access(feature);
  const ZORISpecAttrKey_var key = KeyNamed(access, "Walk");
  return key ? access->GetString(key).GetText() : "";
}

}  // namespace

// Appends what the solid shows of the block: the block itself or, for an instance, the blocks inside. For a
// modifier that is off or hidden, appends what it modifies.
// Instances and modifiers that fail hold up the solid. So an instance that fails is appended, too, and a
// modifier that fails is appended in place of what it modifies, even when it is off.
void Walk::AddShown(const Block& block, std::vector<Block>& shown) const {
  if (!block.inside.empty()) {
    // The instance itself is appended besides its inner blocks, so that a search for failing
    // blocks finds it.
    if (block.Fails()) shown.push_back(block);
    // Starts only at inner blocks that no other inner block modifies; the rest are reached through
    // their modifiers. With a block at place 0 and a modifier of it at place 1, only place 1
    // starts a descent, so place 0 can't be appended on its own as well.
    for (std::size_t place = 0; place < block.inside.size(); ++place) {
      const auto modifies = [&](const Block& each) { return std::ranges::count(each.modifiedInside, place); };
      if (std::ranges::none_of(block.inside, modifies)) AddShownInside(block, place, shown);
    }
    return;
  }
  // A block without modified blocks that takes no part appends nothing, as the loop below then has
  // nothing to visit.
  if (block.TakesPart() || (!block.modified.empty() && block.Fails())) return shown.push_back(block);
  for (const Block* modified : block.modified) AddShown(*modified, shown);
}

// An inner block shows only if both it and its instance take part. Otherwise the search goes on to
// what it modifies, which may lie outside the instance (modified, by pointer) or beside it
// (modifiedInside, by place). So switching off an instance brings back the outer blocks its inner
// modifiers had replaced.
void Walk::AddShownInside(const Block& instance, std::size_t place, std::vector<Block>& shown) const {
  const Block& inner = instance.inside[place];
  if (instance.TakesPart() && inner.TakesPart()) return shown.push_back(inner);
  for (const Block* modified : inner.modified) AddShown(*modified, shown);
  for (const std::size_t modified : inner.modifiedInside) AddShownInside(instance, modified, shown);
}

// The blocks that make the solid of the body.
std::vector<Block> Walk::BlocksIn(std::size_t body) const {
  std::vector<Block> found;
  for (const Block& block : blocks) {
    // Modified blocks are skipped here because AddShown reaches them through their modifiers when
    // those don't show.
    if (block.feature && block.body == static_cast<int>(body) && !IsModified(block)) AddShown(block, found);
  }
  return found;
}

// Checks that each set, and each body with a main set, tells whether all, some or none of its blocks are
// ghosts.
void Walk::CheckMarks() const {
  std::vector<ZORISpecObject_var> marked(bodies.begin(), bodies.end());
  marked.insert(marked.end(), sets.begin(), sets.end());
  // Empty body slots and bodies without a main set are left out, as they have no mark to compare.
  std::erase_if(marked, [](const ZORISpecObject_var& set) { return !set || IsAPlainBody(set); });
  for (const ZORISpecObject_var& set : marked) {
    // Indexed by isGhost: the first entry tells of a block that is no ghost, the second of one
    // that is. Both true means mixed; a set without blocks leaves both false and is expected to
    // report no ghosts.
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
    // A feature without the attribute leaves needed null, which is right only if the model has no
    // link either. Empty slots are passed over.
    if (!block.feature || needed == (block.needed ? block.needed->feature : nullptr)) continue;
    throw std::runtime_error(block.name + (needed ? " needs something" : " doesn't need what it needed"));
  }
}

// Compares the separate results of the adding and the removing blocks with the model. The caller
// passes only bodies where nothing fails, since the expected volume counts every block in present.
void Walk::CheckSubResults(std::size_t body, const std::vector<Block>& present) const {
  for (const bool removed : {false, true}) {
    const ZORISpecObject_var& subResult = subResults[body][removed];
    if (!subResult) continue;
    std::vector<Block> shown;
    for (Block block : present) {
      if (block.removes != removed) continue;
      // Works on a copy whose flag is cleared, so that VolumeOf counts removing blocks as
      // material. Otherwise the expected volume of the removing sub result would be 0.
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

// When a block can't be built, its body keeps the last good solid. But a body where all blocks remove has no
// solid, unless a modifier fails there.
void Walk::Update() {
  // Must be read before the update: these are the last good volumes, which stay expected for a
  // body that can't be rebuilt.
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
    // A failing modifier doesn't count as a mere remover, so a body that shows one keeps its
    // earlier volume.
    const auto onlyRemoves = [](const Block& block) {
      return block.removes && !(block.isModifier && block.Fails());
    };
    // If every block removes, VolumeOf finds no added cell and gives 0, which is the expected lack
    // of a solid. A body without any blocks also ends up at 0.
    if (!isLate || std::ranges::all_of(present, onlyRemoves)) expected[i] = VolumeOf(present);
    // The comparison serves as the index: false for the first part, true for the second. One
    // failing body is enough for its part to be expected to report an error.
    if (isLate) fails[PartOf(bodies[i]) == parts[1]] = true;
    if (!isLate) CheckSubResults(i, present);
  }

  CheckMarks();
  CheckNeeds();
  // Messages are checked both ways: a part with a failing block must report something, and a part
  // without one must report nothing and carry no error marks.
  for (const int i : {0, 1}) {
    if (fails[i] && messages[i].empty())
      throw std::runtime_error("The update doesn't tell that a block fails.");
    if (!fails[i] && !messages[i].empty()) throw std::runtime_error("The update reports: " + messages[i]);
    if (!fails[i] && ZORMbiErrorServices::HasUpdateError(parts[i]->GetPart(), TRUE))
      throw std::runtime_error("A sound part marks something as failed.");
  }
  if (Volumes() == expected) return;
  throw std::runtime_error("The volumes are " + testing::PrintToString(Volumes()) + ", not " +
                           testing::PrintToString(expected));
}

void Walk::Reopen(std::unique_ptr<DesignedPart>& part, bool closeFirst) {
  // Identifiers are taken while the part is still open, together with the addresses of the handles
  // in the model. After loading, each handle is pointed at the feature with the same identifier,
  // so blocks and links stay as they are.
  std::vector<std::pair<ZORISpecObject_var*, unsigned int>> features;
  ForEachFeature([&](ZORISpecObject_var& feature) {
    if (feature && PartOf(feature) == part) features.emplace_back(&feature, ZORGetUniqueIdentifier(feature));
  });

  const ScratchFolder folder;
  const std::string path = folder / "walk.part";
  part->Save(path);
  // Without closeFirst the old part stays open until the new one has been loaded, since the
  // assignment below releases it only then.
  if (closeFirst) part = nullptr;
  part = std::make_unique<DesignedPart>(path);

  for (const auto& [feature, identifier] : features) {
    *feature = ZORSpecGetObjectDocument(part->GetPart())->FindFeature(identifier);
  }
}

// Turns handles of deleted features into null and mends the links around them. The emptied slots
// are cleared last, because takeOver still reads what the deleted blocks modified.
void Walk::ForgetRemoved() {
  ForEachFeature([](ZORISpecObject_var& feature) {
    if (feature && feature->IsNull()) feature = nullptr;
  });
  // When a modified block goes, the modifier that stood on it takes over what that block itself modified.
  const auto takeOver = [&](Block& each) {
    // The size is read anew in each round because Modify can lengthen the list, so links taken
    // over are examined too. If A modifies B, B modifies C, and both B and C are gone, A first
    // takes over C and then whatever C modified.
    for (std::size_t i = 0; i < each.modified.size(); ++i) {
      const Block& gone = *each.modified[i];
      if (gone.feature) continue;
      for (const Block* left : gone.modified) each.Modify(*left);
      // A deleted instance may have modified outer blocks through its inner ones; those links are
      // taken over as well.
      for (const Block& inner : gone.inside) {
        for (const Block* left : inner.modified) each.Modify(*left);
      }
    }
    // Links to deleted blocks go only after the loop, which needs them to find what lies behind.
    std::erase_if(each.modified, [](const Block* modified) { return !modified->feature; });
  };
  for (Block& block : blocks) {
    if (block.needed && !block.needed->feature) block.needed = nullptr;
    if (!block.feature) continue;
    takeOver(block);
    std::ranges::for_each(block.inside, takeOver);
  }
  // Templates hold links to blocks of their own, so they need the same mending.
  for (Template& each : templates) std::ranges::for_each(each.inside, takeOver);
  for (Block& block : blocks) {
    if (block.feature) continue;
    block.modified.clear();
    block.inside.clear();
  }
}

// Answers the index of the body that holds the element, or the number of body slots if none does.
int Walk::BodyOf(const ZORISpecObject_var& element) const {
  const auto body =
      std::ranges::find_if(bodies, [&](const auto& each) { return each && IsIn(element, each); });
  return static_cast<int>(body - bodies.begin());
}

// Whatever doesn't lie in the document of the first part is taken to lie in the second. The
// reference to the owning pointer lets callers compare it with an entry of parts.
std::unique_ptr<DesignedPart>& Walk::PartOf(const ZORISpecObject_var& feature) {
  return parts[ZORSpecGetObjectDocument(feature) != ZORSpecGetObjectDocument(parts[0]->GetPart())];
}

// Ties a block to a feature and writes the block's name on it. A pasted feature already has the
// attribute, with the name of its source, so that name must be read before this call overwrites
// it.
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
      // Inner blocks are matched by the names their components carry, not by position; a component
      // whose name matches none is passed over.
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
  // Must be listed before the removal, while the fathers of the features can still be followed.
  const std::vector<Block*> going = ListBlocksIn(elements);
  ZORListValZORISpecObject_var features;
  for (const ZORISpecObject_var& element : elements) features.Append(element);
  cuts ? DesignedPart::Cut(elements) : TrevalonBasicServices::RemoveFeatures(features);
  // Exactly the listed blocks must be gone: one that survives and one that vanishes along with
  // them are both errors. The dead handles stay in the blocks until ForgetRemoved clears them.
  for (Block& block : blocks) {
    if (block.feature && bool(block.feature->IsNull()) != (std::ranges::count(going, &block) > 0))
      throw std::runtime_error(block.name + (block.feature->IsNull() ? " goes, too." : " stays."));
  }
}

// Keeps copies of the blocks, so later changes to the originals don't alter what a paste is
// compared with. The list must not be empty, and its first element alone decides whether a body
// was copied.
void Walk::NoteCopied(const std::vector<ZORISpecObject_var>& elements) {
  clipboard.clear();
  clipboardHasBody = std::ranges::count(bodies, elements[0]);
  clipboardHasSet =
      std::ranges::any_of(elements, [&](const auto& each) { return std::ranges::count(sets, each); });
  for (const Block* block : ListBlocksIn(elements)) clipboard.push_back(*block);
  // A slot may be emptied and reused between copying and pasting. This snapshot keeps which
  // feature each slot, and thus each link in the clipboard, stood for at the time.
  std::ranges::transform(blocks, featuresWhenCopied.begin(), &Block::feature);
}

// NotePasted takes free slots without checking that there are any, so this must hold first: a free
// block for each one on the clipboard and, if a body was copied, a free body.
bool Walk::CanNotePasted() const {
  const auto free = std::ranges::count_if(blocks, [](const Block& block) { return !block.feature; });
  return free >= std::ssize(clipboard) && (!clipboardHasBody || std::ranges::count(bodies, nullptr));
}

// Rebuilds the links from the feature itself. A feature that isn't a modifier ends up with none,
// and modified features that no outer block stands for are left out.
void Walk::ReadModified(Block& block) const {
  OwnedList<ZORListValZORBaseUnknown_var> features;
  if (const ZORIFmLocalModifier_var modifier(block.feature); modifier)
    modifier->GetModifiedFeatures(features.Receive());
  block.modified.clear();
  for (const Block& other : blocks) {
    if (other.feature && (*features).Locate(other.feature)) block.Modify(other);
  }
}

void Walk::NotePasted() {
  // New bodies get their slots first, because Enter looks up the body of each pasted feature.
  for (const auto& part : parts) {
    for (const ZORISpecObject_var& body : part->ListBodies()) {
      if (!std::ranges::count(bodies, body)) *std::ranges::find(bodies, nullptr) = body;
    }
  }

  std::vector<Block*> copies(clipboard.size());
  for (const auto& part : parts) {
    for (const ZORISpecObject_var& feature : part->ListSpecifications()) {
      // Features inside another one are not blocks of their own; Enter assigns the components of
      // an instance to its inner blocks.
      const bool isInside = AncestorOf<ZORIFunctionalSpecification>(feature);
      if (isInside || std::ranges::count(blocks, feature, &Block::feature)) continue;
      const auto source = std::ranges::find(clipboard, MarkOf(feature), &Block::name);
      if (source == clipboard.end()) throw std::runtime_error("Something comes along that wasn't copied.");
      // The entries of copies run parallel to the clipboard, so an entry already filled means a
      // second paste of the same source, and one left null means a block that never arrived.
      Block*& copy = copies[source - clipboard.begin()];
      if (copy) throw std::runtime_error("A block is pasted twice.");
      copy = std::ranges::find_if(blocks, [](const Block& block) { return !block.feature; });
      // The slot keeps its own name, since names tell blocks apart; everything else comes from the
      // source.
      const std::string ownName = copy->name;
      *copy = *source;
      copy->name = ownName;
      Enter(*copy, feature);
    }
  }

  // Answers what the link of a copy leads to. If the linked block was copied along, that is its copy. Else it
  // is the linked block itself, if that lies in the part of the copy; null if it doesn't.
  const auto findLinked = [&](const Block& copy, const Block* linked) -> const Block* {
    // The pointer's distance from the start of blocks is the slot number, which leads to the
    // feature linked when copying, even if the slot has been reused since.
    const ZORISpecObject_var feature = linked ? featuresWhenCopied[linked - blocks.data()] : nullptr;
    for (std::size_t i = 0; i < clipboard.size(); ++i) {
      if (clipboard[i].feature == feature) return copies[i];
    }
    const auto found = std::ranges::find(blocks, feature, &Block::feature);
    return feature && found != blocks.end() && PartOf(feature) == PartOf(copy.feature) ? &*found : nullptr;
  };
  // When a block has been deleted since the copying, others may have taken its place in the chains of
  // modifiers: these links are read from the part.
  const bool hasLostSome = std::ranges::any_of(
      featuresWhenCopied, [](const ZORISpecObject_var& each) { return each && each->IsNull(); });
  // Links are set only once all copies exist, because a link may lead to a copy that comes later
  // in the clipboard.
  for (std::size_t i = 0; i < clipboard.size(); ++i) {
    Block* const copy = copies[i];
    if (!copy) throw std::runtime_error("A block isn't pasted.");
    // Only what is copied with its body may use other bodies.
    const auto leaves = [&](const Block* linked) {
      return linked && !clipboardHasBody && linked->body != copy->body;
    };
    copy->needed = findLinked(*copy, clipboard[i].needed);
    if (leaves(copy->needed)) copy->needed = nullptr;
    // A pasted modifier modifies only blocks of its own body.
    const auto relink = [&](Block& each) {
      if (hasLostSome) return ReadModified(each);
      // The links were copied with the source and still point at the original blocks until they
      // are replaced here.
      for (const Block*& modified : each.modified) modified = findLinked(*copy, modified);
      std::erase_if(each.modified, [&](const Block* modified) { return !modified || leaves(modified); });
    };
    relink(*copy);
    // Inner blocks of an instance can modify outer blocks too, so their links are treated alike.
    std::ranges::for_each(copy->inside, relink);
  }
}

HRESULT Walk::Move(const std::vector<ZORISpecObject_var>& elements, const ZORISpecObject_var& target,
                   ZORMbiPositionForInsertion position) {
  HRESULT result = E_FAIL;
  // A single element and a selection take different calls, so both ways of moving are exercised.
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

  // The model is brought up to date whatever the result, so blocks that changed their body in a
  // move that didn't return S_OK are noted as well.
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
    // Only active blocks are expected to change their body.
    if (!block.isActive) throw std::runtime_error("An inactive block changes its body.");
    block.body = BodyOf(block.feature);
    moved.push_back(&block);
  }
  // Needs are looked at only after every moved block has its new body. If a block and the one it
  // needs both go from body 0 to body 1, a check during the first loop could still see the needed
  // block in body 0 and drop the link wrongly.
  for (Block* block : moved) {
    if (block->needed && block->needed->body != block->body) block->needed = nullptr;
  }
  // A modifier and what it modifies must end up in the same body, so a move has to take both or
  // neither.
  for (const Block& block : blocks) {
    const auto isLeft = [&](const Block& other) { return other.body != block.body && block.Modifies(other); };
    if (std::ranges::any_of(blocks, isLeft))
      throw std::runtime_error("A modifier parts from what it modifies.");
  }
}
