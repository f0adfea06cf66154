// Designers change parts that import from each other, in any order. Random walks check after each update of
// all parts that the solids are what the blocks, and the sources of the imports, add and remove.
//
// To widen the walks, add to `Steps` what else a designer can do.
#include <gtest/gtest.h>

#include <algorithm>
#include <stdexcept>

#include "CombiningShapes.h"
#include "MutualParts.h"
#include "PlainBody.h"
#include "RandomWalks.h"
#include "SheetPrism.h"
#include "TrevalonBasicServices.h"
#include "ZORError.h"
#include "ZORFmImportBehavior.h"
#include "ZORIActivateInternal.h"
#include "ZORIAlias.h"
#include "ZORIBRepAccess.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIInstance.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMmiInternalCopyWithLinkEdition.h"
#include "ZORIMmiResultFreeze.h"
#include "ZORKeshValue.h"

namespace {

// Dice results lie below their argument, as their use as indices shows. So a corner coordinate
// runs from 0 to Reach - 1 and a size from 1 to Reach. No shape is empty, and the farthest one
// ends at 2 * Reach - 1.
Shape AnyShape(Dice& dice) {
  Shape shape;
  for (int& cell : shape.corner) cell = dice(Reach);
  for (int& cells : shape.size) cells = 1 + dice(Reach);
  return shape;
}

std::string Text(const Shape& shape) {
  return testing::PrintToString(shape.size) + " at " + testing::PrintToString(shape.corner);
}

// Draws again while it hits a place without a feature. So at least one place must have a feature,
// or the loop never ends. The step that removes places spares the body that GetBody() gives, which
// keeps this true.
Place& AnyPlace(MutualParts& walk, Dice& dice) {
  for (;;) {
    Place& place = walk.places[static_cast<std::size_t>(dice(walk.places.size()))];
    if (place.feature) return place;
  }
}

// Any element that is accepted; null when there is none.
template <class Accept>
Element* AnyElement(MutualParts& walk, Dice& dice, const Accept& accept) {
  // Collecting first gives the fitting elements equal chances. When none fits, no dice are thrown,
  // so callers have to check for null. The answer points into `walk.elements` and is kept there as
  // a source, so growing that container must not move its elements.
  std::vector<Element*> fitting;
  for (Element& element : walk.elements) {
    if (element.IsThere() && accept(element)) fitting.push_back(&element);
  }
  return fitting.empty() ? nullptr : fitting[static_cast<std::size_t>(dice(fitting.size()))];
}

Element* AnyBlock(MutualParts& walk, Dice& dice) {
  return AnyElement(walk, dice, [](const Element& element) { return element.kind == Element::Block; });
}

// An element that no chamfer needs.
Element* AnyFreeElement(MutualParts& walk, Dice& dice) {
  // A pad counts as needed as soon as its place holds a chamfer. Blocks, imports and chamfers
  // themselves are free.
  return AnyElement(walk, dice, [&](const Element& element) {
    return element.kind != Element::Pad || std::ranges::none_of(walk.elements, [&](const Element& each) {
             return each.kind == Element::Chamfer && each.IsIn(*element.place);
           });
  });
}

// An import whose link can be changed.
Element* AnyLink(MutualParts& walk, Dice& dice) {
  // A frozen link still fits, so that the freezing step can release it again. Callers that need a
  // link that is at work have to check `isFrozen` themselves.
  return AnyElement(walk, dice, [&](const Element& element) {
    return element.IsLinked() && element.isActive && !walk.Fails(element);
  });
}

int VersionOf(const Place& place) {
  int version = 0;
  ZORIFmVersionMngt_var(CombiningShapeOf(place.feature))->GetVersion(version);
  return version;
}

// Whether the source is a set, and the target a body of the old form. New imports of this kind are left to
// PlainBodyTest.cpp.
bool IsASetForAPlainBody(const Place* source, const Place& target) {
  // `outer` is set only for sets. The source is null for an import that follows a single element,
  // and the answer is then false.
  return source && source->outer && IsAPlainBody(target.feature);
}

// Whether the source may be imported into the place `to`. The source is the place `from`, or lies in it.
template <class Source>
bool CanImport(const MutualParts& walk, const Place& from, const Source& source, const Place& to) {
  // A chamfer cuts the solid of its whole body. So in parts with chamfers, the walk never lets two bodies
  // need each other.
  const bool closesCircle = walk.isDressed ? walk.Needs(from, to) : walk.Follows(source, to);
  // For example, B holds an import of block a of A, and block b of B is to go into A. Without
  // chamfers this is fine, as b itself doesn't follow A. With chamfers it is refused, as B as a
  // whole needs A.
  return VersionOf(from) == VersionOf(to) && !closesCircle && walk.CanGoTo(to, source) &&
         !walk.Fails(from, true) && !walk.Fails(source, true);
}

// An element that may be imported by itself into the target.
Element* AnySource(MutualParts& walk, Dice& dice, const Place& target) {
  return AnyElement(walk, dice, [&](const Element& element) {
    return element.kind != Element::Chamfer && element.isActive &&
           CanImport(walk, *element.place, element, target);
  });
}

// Expects that a step is refused, as it would close a circle, and that it adds no specification.
template <class Action>
std::string ExpectRefusal(const std::string& what, const DesignedPart& part, const Action& action) {
  // Counted before the action, to notice a refusal that leaves a half-made import behind. Only
  // std::runtime_error counts as a refusal; other exceptions pass through to the caller.
  const int count = part.ListSpecifications().Size();
  try {
    action();
  } catch (const std::runtime_error&) {
    if (part.ListSpecifications().Size() == count) return "Try to " + what;
  }
  // Reached in two cases: the action went through, or it was refused but changed the count. It
  // stands outside the try block, as the handler there would otherwise take this error for the
  // expected refusal.
  throw std::runtime_error("It isn't refused to " + what);
}

// One kind of step that a designer takes. `take` answers what was done; empty when there was nothing to do.
struct Step {
  int weight;  // how often it is chosen, compared with the others
  // A plain function pointer is enough, as the lambdas in `Steps` capture nothing. What a step has
  // to remember belongs in MutualParts.
  std::string (*take)(MutualParts& walk, Dice& dice);
};

// A step has to change the model in `walk` and the real parts alike, or the next comparison finds
// a difference. When it answers with an empty text, it must leave both as they were, because the
// walk then simply draws another step. So the conditions come before the first change.
constexpr Step Steps[] = {
    {8,
     [](MutualParts& walk, Dice&) -> std::string {
       walk.Update();
       return "Update";
     }},
    {8,
     [](MutualParts& walk, Dice& dice) {
       Place& place = AnyPlace(walk, dice);
       const bool removes = dice(3) == 0;
       // The variable may share its name with the scope `operand`, as the lookup of a name before
       // `::` ignores variables.
       const char* const operand = removes ? operand::Removed : operand::Added;
       // Entered before its feature is made, as the feature gets the name of the entry. The cells
       // go into just one of the two shares. Later steps rely on this: they see from
       // `share.removed.any()` whether a block removes.
       Element& block = walk.Enter({.kind = Element::Block, .place = &place, .shape = AnyShape(dice)});
       (removes ? block.share.removed : block.share.added) = block.shape.Fill();
       block.isSurfacic = dice(5) == 0;
       DesignedPart& part = walk.PartOf(place);
       const Triple size = block.shape.Size(), corner = block.shape.Corner();
       block.feature = block.isSurfacic
                           ? AddSheetPrism(part, block.name.c_str(), size, corner, operand, place.feature)
                           : part.AddBlock(block.name.c_str(), size, corner, operand, place.feature);
       return (block.isSurfacic ? "New surfacic block " : "New block ") + block.name + " in " +
              walk.NameOf(place) + ", " + operand + ", " + Text(block.shape);
     }},
    {4,
     [](MutualParts& walk, Dice& dice) -> std::string {
       Element* const block = AnyBlock(walk, dice);
       if (!block) return "";
       const Shape other = AnyShape(dice);
       // Only the corner and the height of the feature are set below. So the model takes over just
       // these from the new shape, and keeps the first two sizes.
       block->shape.corner = other.corner;
       block->shape.size[2] = other.size[2];
       DesignedPart::SetCorner(block->feature, block->shape.Corner());
       DesignedPart::SetHeight(block->feature, block->shape.Size().z);
       // The height set above is positive again, which also mends a block that was broken.
       block->isBroken = false;
       (block->share.removed.any() ? block->share.removed : block->share.added) = block->shape.Fill();
       return block->name + ": " + Text(block->shape);
     }},
    {1,
     [](MutualParts& walk, Dice& dice) -> std::string {
       Element* const block = AnyBlock(walk, dice);
       if (!block || !block->isActive) return "";
       // Only the feature gets the height -1. The shape keeps the real height, so that the next
       // toggle can restore it. Inactive blocks are left out here, and the activity step leaves
       // out broken ones, so a block isn't broken and inactive at once.
       block->isBroken = !block->isBroken;
       DesignedPart::SetHeight(block->feature, block->isBroken ? -1 : block->shape.Size().z);
       return block->name + (block->isBroken ? ": broken" : ": mended");
     }},
    {2,
     [](MutualParts& walk, Dice& dice) -> std::string {
       Element* const block = AnyBlock(walk, dice);
       if (!block) return "";
       // The operand is read after the swap, so it is the new one. If a block had 12 cells in
       // `added` and none in `removed`, the 12 are now in `removed`, and the feature is set to
       // remove.
       std::swap(block->share.added, block->share.removed);
       const char* const operand = block->share.removed.any() ? operand::Removed : operand::Added;
       DesignedPart::SetOperand(block->feature, operand);
       return block->name + ": " + operand;
     }},
    {4,
     [](MutualParts& walk, Dice& dice) -> std::string {
       Element* const element = AnyFreeElement(walk, dice);
       if (!element || element->isBroken) return "";
       element->isActive = !element->isActive;
       element->isFrozen = false;  // switching an import switches its link, too
       // The model doesn't note which way was taken, so both ways have to lead to the same solids.
       const bool byParameter = dice(2) == 0;
       if (byParameter) {
         ZORIInstance_var(element->feature)->SetValue("Activity", ZORKeshValue::OfBoolean(element->isActive));
       } else {
         DesignedPart::SetActive(element->feature, element->isActive);
       }
       return element->name + (element->isActive ? ": active" : ": inactive") +
              (byParameter ? " by its parameter" : "");
     }},
    {2,
     [](MutualParts& walk, Dice& dice) -> std::string {
       Element* const element = AnyFreeElement(walk, dice);
       if (!element) return "";
       const bool isImported = walk.IsImported(*element);
       // An imported element goes only if its place doesn't fail. Otherwise the update below
       // couldn't bring the imports to the state that they are expected to keep.
       if (!walk.MayGo(*element) || (isImported && walk.Fails(*element->place, true))) return "";
       if (isImported) walk.Update();  // imports of the element keep what they took last
       DesignedPart::Remove(element->feature);
       return (isImported ? "Update, " : "") + element->name + ": removed";
     }},
    {8,
     [](MutualParts& walk, Dice& dice) -> std::string {
       // Pads and chamfers aren't moved. The cells of a pad are tied to its part, and a chamfer is
       // matched with its pad by their common place.
       Element* const element = AnyElement(walk, dice, [](const Element& each) {
         return (each.kind == Element::Block || each.kind == Element::Import) && each.isActive;
       });
       Place& target = AnyPlace(walk, dice);
       if (!element || target.part != element->place->part || &target == element->place) return "";
       if (VersionOf(*element->place) != VersionOf(target) || !walk.CanGoTo(target, *element) ||
           walk.Fails(*element))
         return "";
       // The move is first tried in the model alone, as a circle shows only with the element in
       // its new place. If there is one, the old place is put back before any feature has been
       // touched.
       Place* const old = std::exchange(element->place, &target);
       if (walk.HasCycle()) {
         element->place = old;
         return "";
       }
       DesignedPart::MoveInto(target.feature, element->feature);
       return element->name + ": into " + walk.NameOf(target);
     }},
    {10,
     [](MutualParts& walk, Dice& dice) -> std::string {
       Place &source = AnyPlace(walk, dice), &target = AnyPlace(walk, dice);
       if (!CanImport(walk, source, source, target) || IsASetForAPlainBody(&source, target)) return "";
       const bool isLinked = dice(4) != 0;
       if (!isLinked) walk.Update();  // the import takes its source as it is now
       // A linked import remembers where its source is, while one without link gets a fixed copy
       // of the share. The casts to void give both branches the same type.
       Element& import = walk.Enter({.kind = Element::Import, .place = &target});
       (isLinked ? void(import.sourcePlace = &source) : void(import.share = walk.ShareOf(source)));
       // The option isn't noted in the model, so the solids have to be the same with and without
       // it.
       ZORFmFunctionalImportContext options;
       if (dice(2)) options.behavior = ZORFmImportBehavior_WithFunctionalSubResult;
       import.feature = walk.PartOf(target).Import(source.feature, target.feature, isLinked, options);
       return (isLinked ? "Import " : "Update, import without link ") + import.name + " of " +
              walk.NameOf(source) + " into " + walk.NameOf(target);
     }},
    {10,
     [](MutualParts& walk, Dice& dice) -> std::string {
       Place& target = AnyPlace(walk, dice);
       Element* const source = AnySource(walk, dice, target);
       if (!source) return "";
       walk.Update();
       // A plain import is always linked; only pasting can go without. With even dice, half of
       // these steps import, a quarter paste with link and a quarter paste without.
       const bool isPasted = dice(2) != 0, isLinked = !isPasted || dice(2) != 0;
       Element& import =
           walk.Enter({.kind = Element::Import, .place = &target, .share = walk.ShareOf(*source)});
       if (isLinked) import.source = source;
       DesignedPart& part = walk.PartOf(target);
       import.feature = isPasted ? part.CopyAsResult({source->feature}, target.feature, isLinked).at(0)
                                 : part.Import(source->feature, target.feature);
       return std::string(isPasted ? "Update, paste as result " : "Update, import ") +
              (isLinked ? "" : "without link ") + import.name + " of " + source->name + " into " +
              walk.NameOf(target);
     }},
    {10,
     [](MutualParts& walk, Dice& dice) -> std::string {
       Place& target = AnyPlace(walk, dice);
       Element* const copied = AnySource(walk, dice, target);
       if (!copied || copied->kind != Element::Import) return "";
       // AnySource has only checked the place where the copied import lies. But the copy keeps the
       // link, so the target would also come to need the place of the original source. With
       // chamfers, this could close a circle between two bodies.
       if (walk.isDressed && copied->IsLinked() && walk.Needs(*copied->PlaceOfSource(), target)) return "";
       if (IsASetForAPlainBody(copied->sourcePlace, target)) return "";
       walk.Update();
       // The new entry starts with the values of the copied import, so it follows the same source.
       // What belongs to the copy alone is set below. The share comes after the place and the
       // frozen state, as Followed is given the copy itself.
       Element& copy = walk.Enter(*copied);
       copy.place = &target;
       copy.isFrozen = false;
       copy.share = walk.Followed(copy);
       copy.feature = walk.PartOf(target).Copy({copied->feature}, target.feature).at(0);
       return "Update, copy " + copy.name + " of " + copied->name + " into " + walk.NameOf(target);
     }},
    {2,
     [](MutualParts& walk, Dice& dice) -> std::string {
       Element* const import = AnyLink(walk, dice);
       if (!import) return "";
       // The share isn't set below, so it has to be settled by this update, while the import still
       // has its source.
       walk.Update();
       ZORIMechanicalImportInternal_var(import->feature)->BreakLink();
       import->source = nullptr;
       import->sourcePlace = nullptr;
       return "Update, " + import->name + ": unlinked";
     }},
    {3,
     [](MutualParts& walk, Dice& dice) -> std::string {
       Element* const import = AnyLink(walk, dice);
       if (!import) return "";
       walk.Update();
       import->isFrozen = !import->isFrozen;
       // Imports that offer ZORIMmiResultFreeze are frozen through it. For the others, the link
       // itself is switched off and on. `isFrozen` already holds the new state here, so true leads
       // to Freeze or Deactivate.
       if (const ZORIMmiResultFreeze_var inside(import->feature); inside) {
         import->isFrozen ? inside->Freeze() : inside->Unfreeze();
       } else {
         const ZORIActivateInternal_var outside(import->feature);
         import->isFrozen ? outside->Deactivate() : outside->Activate();
       }
       return "Update, " + import->name + (import->isFrozen ? ": frozen" : ": released");
     }},
    {2,
     [](MutualParts& walk, Dice& dice) -> std::string {
       Element* const import = AnyLink(walk, dice);
       if (!import || !import->source || import->isFrozen) return "";
       Element* const source = AnySource(walk, dice, *import->place);
       const int part = import->place->part;
       if (!source || source->place->part != part || import->source->place->part != part) return "";
       if (walk.isDressed && VersionOf(*import->place) > 1) return "";  // the import may lack a new operand
       walk.Update();
       const ZORIMmiInternalCopyWithLinkEdition_var edition(import->feature);
       // A refusal is accepted only if the old or the new source is an import. The model then
       // keeps the old source. The answer is "Update" and not empty, because the update before has
       // been done and belongs in the report.
       if (edition->ReplaceInput(source->feature, FALSE) != S_OK) {
         // Pads count as blocks here, too. Chamfers can't occur, as AnySource leaves them out.
         const bool areBlocks = source->kind != Element::Import && import->source->kind != Element::Import;
         if (areBlocks) throw std::runtime_error("Another source is refused.");
         // The new source may follow the import itself, or only one of the two may be made of pieces.
         return "Update";
       }
       import->source = source;
       return "Update, " + import->name + ": follows " + source->name;
     }},
    {3,
     [](MutualParts& walk, Dice& dice) -> std::string {
       const Place &source = AnyPlace(walk, dice), &target = AnyPlace(walk, dice);
       if (&source == target.Body()) return "";  // the import would go into a new body
       // The reverse of CanImport: only pairs that would close a circle go on. The model isn't
       // changed, as nothing may come of the attempt.
       if (!walk.Follows(source, target)) return "";
       const bool isPasted = dice(2) != 0;
       DesignedPart& part = walk.PartOf(target);
       return ExpectRefusal(
           (isPasted ? "paste " : "import ") + walk.NameOf(source) + " into " + walk.NameOf(target), part,
           [&] {
             isPasted ? void(part.CopyAsResult({source.feature}, target.feature))
                      : void(part.Import(source.feature, target.feature));
           });
     }},
    {3,
     [](MutualParts& walk, Dice& dice) -> std::string {
       const Place& target = AnyPlace(walk, dice);
       const Element* const import =
           AnyElement(walk, dice, [&](const Element& element) { return walk.Follows(element, target); });
       if (!import) return "";
       // Moving is tried only within a part. So into another part the import is copied, and within
       // its own part one of the two is drawn.
       const bool isCopied = import->place->part != target.part || dice(2) != 0;
       DesignedPart& part = walk.PartOf(target);
       return ExpectRefusal((isCopied ? "copy " : "move ") + import->name + " into " + walk.NameOf(target),
                            part, [&] {
                              isCopied ? void(part.Copy({import->feature}, target.feature))
                                       : DesignedPart::MoveInto(target.feature, import->feature);
                            });
     }},
    {1,
     [](MutualParts& walk, Dice& dice) -> std::string {
       const Element* const element = AnyElement(walk, dice, [](const Element&) { return true; });
       if (!element) return "";
       // The model keeps the old name, so later reports still use it. The new alias must change
       // nothing in the solids or in what imports follow.
       const std::string name = element->name + " renamed";
       ZORIAlias_var(element->feature)->SetAlias(name.c_str());
       return name;
     }},
    {1,
     [](MutualParts& walk, Dice& dice) -> std::string {
       const int part = dice(PartCount);
       // This limits the growth of the list, not the number of bodies: at 2 * PartCount + 3 places
       // one more is still added, so 2 * PartCount + 4 is the most. The step for sets has the same
       // limit.
       if (walk.places.size() > 2 * PartCount + 3) return "";
       DesignedPart& made = *walk.parts[static_cast<std::size_t>(part)];
       const bool isPlain = !walk.isDressed && dice(2) == 0;
       walk.places.push_back(
           {isPlain ? AddPlainBody(made) : made.AddBody(walk.isDressed ? DressedBody : BodyType()), part});
       return (isPlain ? "New plain " : "New ") + walk.NameOf(walk.places.back());
     }},
    {1,
     [](MutualParts& walk, Dice& dice) -> std::string {
       const Place& place = AnyPlace(walk, dice);
       // The body that GetBody() gives stays, so a part doesn't run out of places. AnyPlace and
       // the step for pads depend on that.
       if (place.feature == walk.PartOf(place).GetBody() || walk.Fails(place, true) || !walk.MayGo(place))
         return "";
       const std::string name = walk.NameOf(place);
       walk.Update();
       TrevalonBasicServices::RemoveFeature(place.feature);
       return "Update, remove " + name;
     }},
    {2,
     [](MutualParts& walk, Dice& dice) -> std::string {
       Place& body = AnyPlace(walk, dice);
       // A body with hidden elements gets no new set. Once the step for local work shows its
       // elements again, it can get one.
       const bool hasGhosts = std::ranges::any_of(
           walk.elements, [&](const Element& element) { return element.IsIn(body) && element.isGhost; });
       const bool takesSets = walk.mayHaveSets && !IsAPlainBody(body.feature);
       if (body.outer || hasGhosts || !takesSets || walk.places.size() > 2 * PartCount + 3) return "";
       // The set points to its body, which lies in the same container. So `places` must keep its
       // entries where they are when it grows. A place with `outer` is taken for a set everywhere
       // in the walk.
       walk.places.push_back({walk.PartOf(body).AddSet(body.feature), body.part, &body});
       return "New " + walk.NameOf(walk.places.back()) + " in " + walk.NameOf(body);
     }},
    {2,
     [](MutualParts& walk, Dice& dice) -> std::string {
       const Place& body = AnyPlace(walk, dice);
       const bool isRemoved = dice(2) != 0;
       const Share share = walk.SolidOf(body);
       if (body.outer || walk.Fails(body) || (isRemoved ? share.removed : share.added).none()) return "";
       walk.Update();
       const char* const operand = isRemoved ? operand::Removed : operand::Added;
       // Nothing is entered into the model, so a sub result must leave the solids as they are. It
       // is made only from a share that has cells.
       walk.PartOf(body).AddSubResult(operand, body.feature);
       return "Update, new sub result of " + walk.NameOf(body) + ", " + operand;
     }},
    {4,
     [](MutualParts& walk, Dice& dice) -> std::string {
       const Place& body = AnyPlace(walk, dice);
       if (body.outer || IsAPlainBody(body.feature)) return "";
       std::vector<Element*> inside;
       for (Element& element : walk.elements) {
         if (element.IsIn(body)) inside.push_back(&element);
       }
       std::vector<ZORISpecObject_var> local;
       std::string text = "Work in " + walk.NameOf(body) + " on";
       bool hasHiddenPad = false;  // a chamfer is hidden with its pad
       for (Element* const element : inside) {
         // This relies on a pad coming before its chamfers in `elements`, which holds because a
         // chamfer is entered only for a pad that is already there. If the dice hide the pad,
         // `hasHiddenPad` is set by the time the chamfer is reached, and hides it whatever its own
         // throw.
         element->isGhost = dice(2) != 0 || (element->kind == Element::Chamfer && hasHiddenPad);
         hasHiddenPad = hasHiddenPad || (element->kind == Element::Pad && element->isGhost);
         if (element->isGhost) continue;
         local.push_back(element->feature);
         text += " " + element->name;
       }
       if (inside.empty()) return "";
       // An empty list can't stand for hiding everything. So the body itself is passed instead,
       // and the marks just set in the model are taken back.
       if (local.empty()) {  // then all are shown again
         for (Element* const element : inside) element->isGhost = false;
         local = {body.feature};
       }
       walk.PartOf(body).WorkOn(local);
       return text + (local[0] == body.feature ? " all" : "");
     }},
    {4,
     [](MutualParts& walk, Dice& dice) -> std::string {
       const int part = dice(PartCount);
       // Takes the first place of the part, without a check for the end, so the list has to hold a
       // place for each part.
       Place& body = *std::ranges::find(walk.places, part, &Place::part);
       Cells cells;
       // The cells of pads follow those of the grid, with PadCells for each part. So for part 1
       // they start at GridCells + PadCells. They can't mix with the cells of blocks, which
       // matches the pads lying apart from the blocks.
       for (int i = 0; i < PadCells; ++i)
         cells.set(static_cast<std::size_t>(GridCells + PadCells * part + i));
       if (!walk.isDressed || !walk.CanGoTo(body, cells)) return "";
       Element& pad = walk.Enter({.kind = Element::Pad, .place = &body, .share = {cells, {}}});
       pad.feature = walk.PartOf(body).AddBlock(pad.name.c_str(), {20, 20, 10}, {200. + 100 * part, 0, 0});
       return "New pad " + pad.name + " in " + walk.NameOf(body);
     }},
    {5,
     [](MutualParts& walk, Dice& dice) -> std::string {
       const Element* const pad = AnyElement(walk, dice, [&](const Element& element) {
         return element.kind == Element::Pad && element.isActive && !element.isGhost &&
                !walk.Fails(*element.place);
       });
       if (!pad) return "";
       const int edge = dice(2), part = pad->place->part;
       Cells cut;
       // Cell 0 of a pad is left alone by both chamfers; edge 0 costs cell 1 and edge 1 cell 2. So
       // PadCells has to be at least 3.
       cut.set(static_cast<std::size_t>(GridCells + PadCells * part + 1 + edge));
       const auto isChamfer = [&](const Element& element) {
         return element.kind == Element::Chamfer && element.IsIn(*pad->place);
       };
       // One edge can't be cut twice. This also covers the change of an existing chamfer below,
       // which could otherwise be put on the edge that it already has.
       if (AnyElement(walk, dice,
                      [&](const Element& each) { return isChamfer(each) && each.share.removed == cut; }))
         return "";
       walk.Update();
       // The point is the middle of an upper edge of the pad. In part 1, the pad reaches from x =
       // 300 to 320, is 20 deep and 10 high. So edge 0 is picked at (300, 10, 10) and edge 1 at
       // (320, 10, 10).
       const auto picked = walk.PartOf(*pad->place).Pick(1, {200. + 100 * part + 20 * edge, 10, 10});
       // In half of the cases, a chamfer of the same place is put on the picked edge instead. If
       // there is none, this gives null as well, and a new one is made.
       Element* chamfer = dice(2) ? AnyElement(walk, dice, isChamfer) : nullptr;
       const bool isNew = !chamfer;
       if (isNew) {
         chamfer = &walk.Enter({.kind = Element::Chamfer, .place = pad->place});
         chamfer->feature = walk.PartOf(*pad->place).AddChamfer(chamfer->name.c_str(), picked, 2);
       } else {
         DesignedPart::SetEdge(chamfer->feature, picked);
       }
       // Replaces the former cut instead of adding to it. A chamfer that goes from edge 0 to edge
       // 1 gives back cell 1 and takes cell 2.
       chamfer->share.removed = cut;
       return std::string("Update, ") + (isNew ? "new " : "") + "chamfer " + chamfer->name + " on edge " +
              std::to_string(edge) + " of " + pad->name;
     }},
    {2,
     [](MutualParts& walk, Dice& dice) -> std::string {
       if (!walk.isDressed) return "";
       // An import without link gets no result for the new operand. This can keep imports of its set from
       // following. So with such imports, the walk upgrades only parts without sets, and makes no sets later.
       if (AnyElement(walk, dice, [](const Element& element) {
             return element.kind == Element::Import && !element.IsLinked();
           })) {
         if (std::ranges::any_of(walk.places, [](const Place& place) { return place.outer; })) return "";
         walk.mayHaveSets = false;
       }
       walk.Update();
       walk.Upgrade();
       return "Update, upgrade all";
     }},
    {2,
     [](MutualParts& walk, Dice& dice) {
       const int part = dice(PartCount);
       const bool updatesOthers = dice(2) != 0;
       walk.Reopen(part, updatesOthers);
       return "Save, close and open part " + std::to_string(part) +
              (updatesOthers ? ", update others meanwhile" : "");
     }},
    {2,
     [](MutualParts& walk, Dice& dice) {
       const int part = dice(PartCount);
       walk.UpdateAlone(part);
       return "Update part " + std::to_string(part);
     }},
};

const Step& ChooseStep(Dice& dice) {
  int left = 0;
  for (const Step& step : Steps) left += step.weight;
  // The weights add up to 106, so this gives 0 to 105. With 17, the loop takes off 8 for the
  // update and 8 for the new block; the remaining 1 is less than 4, so the third step is chosen.
  // As `left` starts below the sum, the loop can't run past the table. Another weight or step
  // changes which steps a seed leads to.
  left = dice(static_cast<std::size_t>(left));
  const Step* step = Steps;
  while (left >= step->weight) left -= (step++)->weight;
  return *step;
}

// The form in which TakeWalks uses a walk: it is made from a seed, takes steps that tell what they
// did, and can be checked.
class MutualWalk {
 public:
  explicit MutualWalk(unsigned seed) : m_parts(seed % 2 != 0) {}

  // Chooses steps until one of them can be taken.
  std::string Step(Dice& dice) {
    // This ends, as the plain update can be taken in any state and never answers with an empty
    // text.
    std::string done;
    while (done.empty()) done = ChooseStep(dice).take(m_parts, dice);
    // Done here for whatever step was taken, so a step that removes features needn't tidy up the
    // lists itself.
    m_parts.ForgetRemoved();
    return done;
  }
  // The solids are compared within MutualParts::Update. So steps that update on their way check
  // them, too.
  void Check() { m_parts.Update(); }

 private:
  MutualParts m_parts;  // with chamfers in every second walk
};

TEST(MutualImports, GiveWhatTheirSourcesDo) { TakeWalks<MutualWalk>(10, 30); }

}  // namespace
