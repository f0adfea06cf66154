// Whatever a designer does to a part, its solid is all that is added, less what is removed. Random walks
// change small parts of blocks on a grid, and compare the volume after each update with the cells that this
// rule leaves.
//
// To widen the walks, add to `Steps` what else a designer can do.
#include <gtest/gtest.h>

#include <algorithm>

#include "Ancestors.h"
#include "PlainBody.h"
#include "RandomWalks.h"
#include "SheetPrism.h"
#include "TrevalonServices.h"
#include "TrevalonUDFServices.h"
#include "Walk.h"
#include "ZORIDescendants.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIInstance.h"
#include "ZORKeshValue.h"
#include "ZORMbiErrorServices.h"
#include "ZORUdfTemplates.h"

namespace {

// Writes cells for the text of a step, such as { 2, 0, 1 }.
std::string Text(const std::array<int, 3>& cells) { return testing::PrintToString(cells); }

// An element that can be moved, or to which others can be moved.
struct Named {
  std::string name;
  ZORISpecObject_var feature;
};

// Lists the blocks, then the sets, then the bodies. This order is fixed, so the same dice choose
// the same element when a walk is taken again. Sets and bodies are named by their place: the third
// set is "set 2". Callers throw dice(present.size()), which divides by the size, so the list must
// not be empty.
std::vector<Named> ListPresent(const Walk& walk) {
  std::vector<Named> present;
  for (const Block& block : walk.blocks) present.push_back({block.name, block.feature});
  for (const ZORISpecObject_var& set : walk.sets) {
    present.push_back({"set " + std::to_string(&set - walk.sets.data()), set});
  }
  std::erase_if(present, [](const Named& each) { return !each.feature; });
  for (const ZORISpecObject_var& body : walk.bodies) {
    if (body) present.push_back({"body " + std::to_string(&body - walk.bodies.data()), body});
  }
  return present;
}

// Chooses up to three elements from one part: that of `beside`, or else that of the first element.
std::vector<ZORISpecObject_var> Choose(Walk& walk, std::string& text, Dice& dice,
                                       const ZORISpecObject_var& beside = {}) {
  const std::vector<Named> present = ListPresent(walk);
  std::vector<ZORISpecObject_var> chosen;
  // Makes one to three tries. One that gives an element twice, or an element from another part, is
  // dropped and not repeated, so fewer may come out. Without `beside`, the first try is compared
  // with itself and is taken, so the answer holds at least one element. With `beside`, it can be
  // empty.
  for (int count = 1 + dice(3); count > 0; --count) {
    const Named& element = present[dice(present.size())];
    const ZORISpecObject_var& neighbour = beside ? beside : chosen.empty() ? element.feature : chosen[0];
    if (std::ranges::count(chosen, element.feature) || walk.PartOf(element.feature) != walk.PartOf(neighbour))
      continue;
    chosen.push_back(element.feature);
    // Written after the checks, so the text names just the elements that were taken.
    text += " " + element.name;
  }
  return chosen;
}

// The feature must not be null, because a free place in `walk.bodies` is null too and would count
// as a match.
bool IsABody(const Walk& walk, const ZORISpecObject_var& feature) {
  return std::ranges::count(walk.bodies, feature);
}

// Chooses one body, or blocks and sets, as Walk::NoteCopied takes no other selection. Answers an empty list
// when the dice give a body and another element.
std::vector<ZORISpecObject_var> ChooseToCopy(Walk& walk, std::string& text, Dice& dice) {
  const std::vector<ZORISpecObject_var> chosen = Choose(walk, text, dice);
  const bool hasBody = std::ranges::any_of(chosen, [&](const auto& each) { return IsABody(walk, each); });
  // A body by itself passes, as the list then has a size of 1. When the answer is empty, `text`
  // has grown all the same, so callers give the step up and drop the text.
  return hasBody && chosen.size() > 1 ? std::vector<ZORISpecObject_var>() : chosen;
}

// Whether one of the elements is the body that a part began with. The walk never takes this body away.
bool HasAFirstBody(const Walk& walk, const std::vector<ZORISpecObject_var>& elements) {
  return std::ranges::any_of(walk.parts, [&](const std::unique_ptr<DesignedPart>& part) {
    return std::ranges::count(elements, part->GetBody());
  });
}

// Chooses a body or set into which elements go.
ZORISpecObject_var ChooseDestination(const Walk& walk, std::string& text, Dice& dice) {
  // Takes the blocks out of the list by comparing features, which leaves sets and bodies.
  std::vector<Named> present = ListPresent(walk);
  std::erase_if(present, [&](const Named& each) {
    return std::ranges::count(walk.blocks, each.feature, &Block::feature);
  });
  const Named& chosen = present[dice(present.size())];
  text += " into " + chosen.name;
  return chosen.feature;
}

// Takes a step. When that raises a std::exception, puts the name of the step before the message.
template <class Act>
void NameStepInErrors(const std::string& step, const Act& act) {
  // A step that throws doesn't get to answer its text, so the message has to carry what the step
  // was about to do.
  try {
    act();
  } catch (const std::exception& fault) {
    throw std::runtime_error(step + ": " + fault.what());
  }
}

// The first accepted block from a random place on; null without any.
template <class Accept>
Block* PickAny(Walk& walk, Dice& dice, const Accept& accept) {
  // Goes once around all blocks. With 6 blocks and a start at 4, the order is 4, 5, 0, 1, 2, 3. So
  // a block is found whenever one is accepted, which repeated throws couldn't promise.
  // `walk.blocks` must not be empty, as the dice divide by its size.
  const std::size_t count = walk.blocks.size(), first = dice(count);
  for (std::size_t i = 0; i < count; ++i) {
    Block& block = walk.blocks[(first + i) % count];
    if (accept(block)) return &block;
  }
  return nullptr;
}

// Picks any block that is in a part or, with `isPresent` false, one that isn't.
Block* Pick(Walk& walk, bool isPresent, Dice& dice) {
  return PickAny(walk, dice, [&](const Block& block) { return bool(block.feature) == isPresent; });
}

// Copies the elements through a template, without an instance around the copies.
void CopyFreely(const std::vector<ZORISpecObject_var>& elements, const ZORISpecObject_var& father) {
  ZORListValZORBaseUnknown_var selection;
  for (const ZORISpecObject_var& element : elements) selection.Append(element);
  const auto made = ZORUdfTemplates::Make("UdfTemplate", "ZORHost.feat", "Free", selection);
  ZORUdfTemplates::InstantiateFree(made, ZORUdfTemplates::Inputs(), father,
                                   ZORMbiPositionForInsertion_Inside);
}

// One kind of step that a designer takes. `take` answers what was done; empty when there was nothing to do.
struct Step {
  // What the step changes. ABlock: a block that is in a part. ANewBlock: a block that isn't in a part.
  // AShape: a block in a part or, when that block is an instance of a template, a block inside it.
  enum Object { Part, ABlock, ANewBlock, AShape } object;
  int weight;  // how often it is chosen, compared with the others
  // `block` is the record of the chosen block; steps of the kind Part don't use it. A step has to
  // change the part and the records of the walk alike, as the next update compares the two. An
  // empty answer makes BlockWalk::Step choose again, so the step doesn't show in the walk.
  std::string (*take)(Walk& walk, Block& block, Dice& dice);
};

constexpr Step Steps[] = {
    {Step::ANewBlock, 12,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       // Most blocks go into the first two bodies.
       const ZORISpecObject_var& body = walk.bodies[dice(4) ? dice(3) / 2 : 2 + dice(3)];
       // The place drawn above is 0 in half of the cases, 1 in a quarter, and 2, 3 or 4 in a
       // twelfth each. A place without a body gives the step up.
       if (!body) return "";
       // Sets the whole record back and keeps its name, so nothing stays from a block that had
       // this record before. A third of the new blocks remove.
       block = {.name = block.name, .removes = dice(3) == 0};
       // Modifiers come from the blocks that add, and surfacic blocks from those that aren't
       // modifiers. So the two flags are never set together here.
       block.isModifier = !block.removes && dice(3) == 0;
       block.isSurfacic = !block.isModifier && dice(5) == 0;
       for (int& cell : block.corner) cell = dice(Block::Reach);
       // A size is at least 1 cell, while a corner can be 0.
       for (int& cells : block.size) cells = 1 + dice(Block::Reach);
       DesignedPart& part = *walk.PartOf(body);
       const char* const name = block.name.c_str();
       walk.Enter(block, block.isModifier ? part.AddModifier(name, block.Size(), block.Corner(), body)
                         : block.isSurfacic
                             ? AddSheetPrism(part, name, block.Size(), block.Corner(), block.Operand(), body)
                             : part.AddBlock(name, block.Size(), block.Corner(), block.Operand(), body));
       constexpr const char* Kinds[] = {"New block ", "New modifier ", "New surfacic block "};
       // The flags give the index: 0 for a plain block, 1 for a modifier, 2 for a surfacic one.
       return Kinds[block.isModifier + 2 * block.isSurfacic] + block.name + " in body " +
              std::to_string(block.body) + ", " + block.Operand() + ", " + Text(block.size) + " at " +
              Text(block.corner);
     }},
    {Step::AShape, 3,
     [](Walk&, Block& block, Dice& dice) {
       for (int& cell : block.corner) cell = dice(Block::Reach);
       DesignedPart::SetCorner(block.feature, block.Corner());
       return "at " + Text(block.corner);
     }},
    {Step::AShape, 3,
     [](Walk&, Block& block, Dice& dice) {
       block.size[2] = 1 + dice(Block::Reach);
       // A new height also mends a broken block. The flag must be cleared before Height() is
       // called, since that answer depends on it, as the next step shows.
       block.isBroken = false;
       DesignedPart::SetHeight(block.feature, block.Height());
       return "height " + std::to_string(block.size[2]);
     }},
    {Step::AShape, 2,
     [](Walk&, Block& block, Dice&) -> std::string {
       // A hidden surfacic block still makes its own face. When this fails, it may hold up the solid.
       if (block.isSurfacic && block.isGhost) return "";
       block.isBroken = !block.isBroken;
       DesignedPart::SetHeight(block.feature, block.Height());
       return block.isBroken ? "broken" : "mended";
     }},
    {Step::ABlock, 3,
     [](Walk&, Block& block, Dice&) -> std::string {
       // Instances are left out: what they add or remove comes from the blocks inside.
       if (!block.inside.empty()) return "";
       block.removes = !block.removes;
       DesignedPart::SetOperand(block.feature, block.Operand());
       return block.Operand();
     }},
    {Step::ABlock, 3,
     [](Walk&, Block& block, Dice& dice) -> std::string {
       // An instance with a broken block inside isn't switched, because what it holds is built
       // even while it is off, and could fail.
       if (std::ranges::any_of(block.inside, &Block::isBroken)) return "";
       block.isActive = !block.isActive;
       // Half of the switches go through the parameter and half through DesignedPart. Both must
       // lead to the same solid.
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
         // A surfacic block that is broken stays among the local ones, as it could hold up the
         // solid when hidden.
         const bool mayHoldUp = other.isSurfacic && other.isBroken;
         // The chosen block stays visible; others of its body become ghosts in half of the cases.
         // Blocks of other bodies were skipped above and keep their flags.
         other.isGhost = &other != &block && !mayHoldUp && dice(2) == 0;
         other.isGhost ? void(ghosts += " " + other.name) : local.push_back(other.feature);
       }
       walk.parts[0]->WorkOn(local);
       return "worked on, ghosts:" + ghosts;
     }},
    {Step::ABlock, 1,
     [](Walk& walk, Block& block, Dice&) -> std::string {
       // In a body of the old form, the step above selects the blocks instead.
       if (IsAPlainBody(walk.bodies[block.body])) return "";
       // Clears the flags in this body and leaves those of other bodies as they are.
       for (Block& other : walk.blocks) other.isGhost = other.isGhost && other.body != block.body;
       walk.parts[0]->WorkOn({walk.bodies[block.body]});
       return "all of its body worked on";
     }},
    {Step::Part, 1,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       const auto free = std::ranges::find(walk.bodies, nullptr);
       // The number of bodies is bounded by the places in `walk.bodies`. When none is free, there
       // is no new body.
       if (free == walk.bodies.end()) return "";
       const int part = dice(2);
       *free = AddPlainBody(*walk.parts[part]);
       return "New plain body " + std::to_string(free - walk.bodies.begin()) + " in part " +
              std::to_string(part);
     }},
    {Step::ABlock, 1,
     [](Walk&, Block& block, Dice&) -> std::string {
       // The record isn't changed here: Take calls Walk::ForgetRemoved after the step.
       DesignedPart::Remove(block.feature);
       return "removed";
     }},
    {Step::ABlock, 1,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       if (!block.inside.empty()) return "";  // an instance keeps what it needs, also in another body
       // Pick can't answer null here, as `block` itself is in a part. The same holds for the other
       // steps that pick a second block.
       const Block& other = *Pick(walk, true, dice);
       // Keeps the links free of loops: when `other` already depends on this block, the block
       // can't be made to need it.
       if (other.DependsOn(block) || walk.PartOf(other.feature) != walk.PartOf(block.feature)) {
         return "";
       }
       DesignedPart::SetNeeded(block.feature, other.feature);
       // Points to a record in `walk.blocks`, so the records must keep their places in memory.
       block.needed = &other;
       return "needs " + other.name;
     }},
    {Step::ABlock, 16,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       // Asked before the part changes, so that it tells where the modifier will go: after what
       // already modifies the block.
       const std::vector<const Block*> last = walk.LastOn(block);
       // Looks for a modifier in the same body on which none of these blocks depends, as the new
       // link would close a loop otherwise.
       Block* const modifier = PickAny(walk, dice, [&](const Block& other) {
         const auto dependsOnIt = [&](const Block* each) { return each->DependsOn(other); };
         return other.feature && other.isModifier && other.body == block.body &&
                std::ranges::none_of(last, dependsOnIt);
       });
       if (!modifier) return "";
       DesignedPart::Modify(block.feature, modifier->feature);
       for (const Block* each : last) modifier->Modify(*each);
       return "modified by " + modifier->name + ", on " + last[0]->name;
     }},
    {Step::ABlock, 2,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       const Block& other = *Pick(walk, true, dice);
       Block* const next = walk.ModifierOf(other);
       // The block must be a modifier that is in no chain yet, and the body must be the same.
       // Neither it nor the next modifier may depend on the other, as the insertion links them.
       if (!next || !block.isModifier || next->body != block.body || walk.IsInAChain(block) ||
           block.DependsOn(*next) || next->DependsOn(block)) {
         return "";
       }
       ZORIFmLocalModifierMngt_var none;
       // The conditions for an insertion were checked above, so a refusal isn't taken as "nothing
       // to do": it ends the walk with an error.
       if (Failed(ZORIFmLocalModifier_var(block.feature)
                      ->InsertInLocalModifierChain(ZORIFmLocalModifierMngt_var(other.feature),
                                                   ZORMbiPositionForInsertion_After, &none.Receive())))
         throw std::runtime_error("The insertion is refused.");
       // Puts the block between two others. If `next` modified A, the block now modifies A, and
       // `next` modifies the block.
       block.modified = std::exchange(next->modified, {&block});
       return "modifies " + other.name + " before " + next->name;
     }},
    {Step::ABlock, 2,
     [](Walk& walk, Block& block, Dice&) -> std::string {
       Block* const next = walk.ModifierOf(block);
       // The block must have something before it and a modifier after it, so that there is a chain
       // to close.
       if (block.modified.empty() || !next) return "";
       ZORIFmLocalModifierMngt_var none;
       if (Failed(ZORIFmLocalModifier_var(block.feature)->RemoveInLocalModifierChain(&none.Receive())))
         throw std::runtime_error("The modifier can't leave its chain.");
       // The reverse of the insertion: when the block modifies A and `next` modifies the block,
       // `next` modifies A afterwards. The exchange also empties the list of the block.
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
       const Block& other = *Pick(walk, true, dice);
       if (&block == &other || FatherOf(block.feature) != FatherOf(other.feature)) return "";
       // The element that stays comes first among the arguments. No record changes, as the order
       // of blocks counts for nothing in the rule for the solid.
       DesignedPart::MoveBefore(other.feature, block.feature);
       return "before " + other.name;
     }},
    {Step::ABlock, 2,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       const int number = dice(walk.sets.size());
       const ZORISpecObject_var& outer = walk.sets[dice(walk.sets.size())];
       // A new set goes into another set when that one is in the body of the block. If both throws
       // hit the same free place, `outer` is empty too, and the set goes right into the body.
       const bool isNested = outer && walk.BodyOf(outer) == block.body;
       ZORISpecObject_var& set = walk.sets[number];
       if (IsAPlainBody(walk.bodies[block.body])) return "";
       if (!set) set = walk.parts[0]->AddSet(isNested ? outer : walk.bodies[block.body]);
       // A set that was there before may lie in another body. A new one passes this check, as it
       // was just made in the body of the block.
       if (walk.BodyOf(set) != block.body) return "";
       DesignedPart::MoveInto(set, block.feature);
       return "into set " + std::to_string(number);
     }},
    {Step::Part, 5,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       const std::vector<Named> present = ListPresent(walk);
       const Named& target = present[dice(present.size())];
       std::string text = "Move";
       // The elements come from the part of the target. Choose doesn't leave out the target
       // itself, so an element can also be moved to its own place.
       const std::vector<ZORISpecObject_var> elements = Choose(walk, text, dice, target.feature);
       if (elements.empty()) return "";
       const auto position = static_cast<ZORMbiPositionForInsertion>(dice(4));
       constexpr const char* Places[] = {" to ", " before ", " after ", " into "};
       // The number serves as the enum value and as the index, so `Places` must follow the order
       // of the enum.
       text += Places[position] + target.name;
       HRESULT moved = E_FAIL;
       NameStepInErrors(text, [&] { moved = walk.Move(elements, target.feature, position); });
       // A code other than S_OK is told in the text and isn't an error of the walk.
       return text + (moved == S_OK ? "" : ", not all");
     }},
    {Step::ABlock, 2,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       std::string text;
       const ZORISpecObject_var father = ChooseDestination(walk, text, dice);
       if (walk.PartOf(father) != walk.PartOf(block.feature)) return "";
       const ZORIDescendants_var children(father);
       switch (dice(3)) {
         case 0:
           text += ", appended";
           children->Append(block.feature);
           break;
         case 1:
           text += ", prepended";
           children->Prepend(block.feature);
           break;
         default:
           text += ", in second place";
           children->AddChild(block.feature, 2);
       }
       // The answers of the three calls aren't looked at. An error that one of them left is
       // cleared, so that later steps don't meet it.
       ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
       // The element may have changed its body, or have stayed when the call was refused, so the
       // records are brought up to date afterwards.
       NameStepInErrors(text, [&] { walk.NoteMoved(); });
       return text;
     }},
    {Step::Part, 1,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       std::string text = "All";
       const ZORISpecObject_var father = ChooseDestination(walk, text, dice);
       const std::vector<Block*> inside = walk.ListBlocksIn({father});
       const auto mayFail = [](const Block* block) {
         return std::ranges::any_of(block->inside, &Block::isBroken);
       };
       // Covers the same case as the switch of a single block: an instance that holds a broken
       // block isn't switched.
       if (std::ranges::any_of(inside, mayFail)) return "";
       const bool isActive = dice(2) == 0;
       TrevalonServices::ActivateOrDeactivateComponent(father, isActive, TRUE, FALSE);
       for (Block* block : inside) block->isActive = isActive;
       return text + (isActive ? " active" : " inactive");
     }},
    {Step::Part, 1,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       const int number = dice(walk.sets.size());
       const ZORISpecObject_var set = walk.sets[number];
       if (!set) return "";
       const bool keepsContent = dice(2) == 0;
       // Dissolving keeps the content of the set, and removing takes it away as well. Take then
       // has the records follow.
       keepsContent ? DesignedPart::Dissolve(set) : DesignedPart::Remove(set);
       return (keepsContent ? "Dissolve set " : "Remove set ") + std::to_string(number);
     }},
    {Step::Part, 2,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       const int number = dice(walk.bodies.size());
       if (!walk.bodies[number]) return "";
       const bool removed = dice(2) == 0;
       ZORISpecObject_var& subResult = walk.subResults[number][removed];
       const std::string which =
           " sub result of body " + std::to_string(number) + (removed ? ", Removed" : ", Added");
       // Each body has a place for one sub result of each operand. A filled place is emptied, and
       // an empty one filled, so the step works as a toggle.
       if (subResult) {
         DesignedPart::Remove(subResult);
         return "Remove" + which;
       }
       const bool hasBlocks = std::ranges::any_of(walk.blocks, [&](const Block& block) {
         return block.feature && block.body == number && block.Uses(removed);
       });
       if (!hasBlocks) return "";  // there is nothing to show
       subResult =
           walk.parts[0]->AddSubResult(removed ? operand::Removed : operand::Added, walk.bodies[number]);
       return "New" + which;
     }},
    {Step::Part, 1,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       const bool closesFirst = dice(2) == 0;
       const int part = dice(2);
       walk.Reopen(walk.parts[part], closesFirst);
       return (closesFirst ? "Save, close and open part " : "Save and open, then close the first of part ") +
              std::to_string(part);
     }},
    {Step::Part, 4,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       std::string text = dice(3) ? "Copy" : "Cut";
       // Has to be read before the elements are chosen, as their names are added to `text`.
       const bool cuts = text == "Cut";
       const std::vector<ZORISpecObject_var> elements = ChooseToCopy(walk, text, dice);
       // The body that a part began with may be copied but not cut.
       if (elements.empty() || (cuts && HasAFirstBody(walk, elements))) return "";
       // Must come before the removal, while the elements are still in the part.
       walk.NoteCopied(elements);
       NameStepInErrors(text,
                        [&] { cuts ? walk.Remove(elements, true) : DesignedPart::FillClipboard(elements); });
       return text;
     }},
    {Step::Part, 2,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       std::string text = "Delete";
       const std::vector<ZORISpecObject_var> elements = Choose(walk, text, dice);
       // Without `beside`, Choose answers at least one element, so no check for an empty list is
       // needed.
       if (HasAFirstBody(walk, elements)) return "";
       NameStepInErrors(text, [&] { walk.Remove(elements, false); });
       return text;
     }},
    {Step::ABlock, 2,
     [](Walk& walk, Block& first, Dice& dice) -> std::string {
       const int number = dice(walk.templates.size());
       Template& made = walk.templates[number];
       if (made.feature) return "";
       std::string text = "template " + std::to_string(number) + " of";
       std::vector<ZORISpecObject_var> features;
       std::vector<Block> inside;
       for (const Block& block : walk.blocks) {
         // The picked block is taken if it's fit, and each other block of its body in half of the
         // cases.
         if (!block.feature || block.body != first.body || (&block != &first && dice(2))) continue;
         // Leaves out ghosts, broken blocks, blocks that need another one, and instances. This can
         // hit the picked block too, so `features` may end up empty.
         if (block.isGhost || block.isBroken || block.needed || !block.inside.empty()) continue;
         features.push_back(block.feature);
         inside.push_back(block);
         text += " " + block.name;
       }
       if (features.empty()) return "";
       // Replaces links between blocks of the template by their places in it, as an instance has
       // blocks of its own. If A and B are chosen and B modifies A, B loses its pointer to A and
       // gets the place 0. Links to blocks outside the template stay pointers.
       for (Block& inner : inside) {
         for (std::size_t place = 0; place < inside.size(); ++place) {
           // Compares names, since `inside` holds copies whose addresses differ from those in
           // `walk.blocks`.
           const auto isThis = [&](const Block* each) { return each->name == inside[place].name; };
           if (std::erase_if(inner.modified, isThis)) inner.modifiedInside.push_back(place);
         }
       }
       NameStepInErrors(text, [&] { made = {DesignedPart::MakeTemplate("Template", features), inside}; });
       return text;
     }},
    {Step::ANewBlock, 4,
     [](Walk& walk, Block& block, Dice& dice) -> std::string {
       const int number = dice(walk.templates.size());
       const Template& made = walk.templates[number];
       if (!made.feature || std::ranges::any_of(made.inside, &Block::Fails)) return "";
       std::string text = "Instance " + block.name + " of template " + std::to_string(number);
       const ZORISpecObject_var destination = ChooseDestination(walk, text, dice);
       if (walk.PartOf(destination) != walk.PartOf(made.feature)) return "";
       block = {.name = block.name, .inside = made.inside};
       // Uses(false) asks for what is added, and has to come after `inside` is set. When nothing
       // in the instance adds, the instance as a whole removes.
       block.removes = !block.Uses(false);
       NameStepInErrors(text, [&] {
         walk.Enter(block, walk.PartOf(destination)->Instantiate(made.feature, destination));
       });
       const auto isElsewhere = [&](const Block* modified) { return modified->body != block.body; };
       // Drops links to modified blocks that lie in another body than the instance. This must
       // follow Enter, as `block.body` isn't known before.
       for (Block& inner : block.inside) std::erase_if(inner.modified, isElsewhere);
       return text;
     }},
    {Step::Part, 3,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       std::string text = "Free copies of";
       const std::vector<ZORISpecObject_var> elements = ChooseToCopy(walk, text, dice);
       // Bodies aren't copied in this way, and ChooseToCopy gives a body only by itself, so the
       // first element tells.
       if (elements.empty() || IsABody(walk, elements[0])) return "";
       const std::vector<Block*> copied = walk.ListBlocksIn(elements);
       const auto isUnfit = [](const Block* block) {
         return block->isBroken || block->isGhost || !block->inside.empty();
       };
       if (copied.empty() || std::ranges::any_of(copied, isUnfit)) return "";
       const ZORISpecObject_var father = ChooseDestination(walk, text, dice);
       if (walk.PartOf(father) != walk.PartOf(elements[0])) return "";
       // NoteCopied puts the elements where NotePasted looks for them. What the walk remembered of
       // an earlier copy or cut is lost here, even when the copies then don't fit.
       walk.NoteCopied(elements);
       // Checked before anything is made, as copies without room in the records couldn't be
       // followed. A plain body takes no sets.
       const bool fits = walk.CanNotePasted() && !(walk.clipboardHasSet && IsAPlainBody(father));
       if (fits) {
         NameStepInErrors(text, [&] {
           CopyFreely(elements, father);
           walk.NotePasted();
         });
       }
       walk.clipboard.clear();  // the copies came from a template, not from the designer's clipboard
       return fits ? text : "";
     }},
    {Step::Part, 6,
     [](Walk& walk, Block&, Dice& dice) -> std::string {
       if (walk.clipboard.empty() || !walk.CanNotePasted()) return "";
       std::string text = "Paste";
       const int part = dice(2);
       if (walk.clipboardHasBody) text += " into part " + std::to_string(part);
       // A body goes right into a part, which may be the other one; all else goes into a body or
       // set.
       const ZORISpecObject_var destination =
           walk.clipboardHasBody ? walk.parts[part]->GetPart() : ChooseDestination(walk, text, dice);
       if (walk.clipboardHasSet && IsAPlainBody(destination)) return "";
       NameStepInErrors(text, [&] {
         walk.PartOf(destination)->Paste(destination);
         walk.NotePasted();
       });
       return text;
     }},
    {Step::Part, 6,
     [](Walk& walk, Block&, Dice&) -> std::string {
       // Weighs as much as pasting, so that several changes often come together before the solid
       // is compared.
       walk.Update();
       return "Update";
     }},
};

// Chooses by weight: the number is lowered by one weight after another until it is below the next.
// With 13, the first weight of 12 leaves 1, which is below 3, so the second step is taken. The
// number starts below the sum, so the search ends within `Steps`.
const Step& ChooseStep(Dice& dice) {
  int left = 0;
  for (const Step& step : Steps) left += step.weight;
  left = dice(left);
  const Step* step = Steps;
  while (left >= step->weight) left -= (step++)->weight;
  return *step;
}

std::string Take(Walk& walk, Dice& dice) {
  const Step& step = ChooseStep(dice);
  // A step on the whole part gets the first record, which it doesn't look at. The others get one
  // of the kind they ask for, or null when there is none.
  Block* const picked =
      step.object == Step::Part ? &walk.blocks[0] : Pick(walk, step.object != Step::ANewBlock, dice);
  if (!picked) return "";
  Block& block = *picked;
  // For an instance, the shape to change is that of a block inside it. The step works on that
  // inner record.
  if (step.object == Step::AShape && !block.inside.empty()) {
    if (!block.isActive) return "";  // what an inactive instance holds is built all the same, and may fail
    Block& inner = block.inside[dice(block.inside.size())];
    const std::string done = step.take(walk, inner, dice);
    // The instance must be told of the change inside it, which a block that stands by itself
    // doesn't need.
    TrevalonUDFServices::ManageUdfFuncSpecForParamChange(block.feature, inner.feature);
    return inner.name + " in " + block.name + ": " + done;
  }
  const std::string done = step.take(walk, block, dice);
  // Runs after empty answers as well, so the next step doesn't meet records of features that are
  // gone.
  walk.ForgetRemoved();
  if (done.empty()) return "";
  // Steps that start from a block in a part answer without its name, so it is put before them
  // here. The others name what they touch themselves.
  return (step.object == Step::ABlock || step.object == Step::AShape ? block.name + ": " : "") + done;
}

// What TakeWalks needs of a walk: a start from a number, which isn't used as each walk begins
// alike, a step told by its dice, and a check.
class BlockWalk {
 public:
  explicit BlockWalk(unsigned) {}
  // Chooses steps until one of them can be taken.
  std::string Step(Dice& dice) {
    // Ends because "Update" can be taken in any state. The tries share the same dice, so a step
    // that is repeated from the same state goes through the same tries.
    std::string done;
    while (done.empty()) done = Take(m_walk, dice);
    return done;
  }
  void Check() { m_walk.Update(); }

 private:
  Walk m_walk;
};

TEST(RandomWalk, GivesTheSolidThatTheBlocksMake) { TakeWalks<BlockWalk>(50, 40); }

}  // namespace
