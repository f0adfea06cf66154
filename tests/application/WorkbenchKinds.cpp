// The kinds of elements that the tests EveryOperation try with each operation: how a designer makes them, and
// what the solid then has besides its plate. Workbench.h tells which bodies there are.
#include "Attribute.h"
#include "PlaceInPart.h"
#include "PlainBody.h"
#include "PrismShape.h"
#include "SheetPrism.h"
#include "SpecificationsIn.h"
#include "Workbench.h"
#include "ZORIBRepAccess.h"

namespace {

// Height 0 lets the boxes follow SetHeight, and z = 5 puts them on top of the plate. At height 2
// the lug has 8 cells; Lower is its front half, 4 cells; the pin, 2 cells, stands clear of both.
constexpr Box Lug{{1, 3, 5}, {2, 2, 0}}, Lower{{1, 3, 5}, {2, 1, 0}}, Pin{{5, 4, 5}, {1, 1, 0}};
constexpr Box Pocket{{1, 1, 0}, {2, 1, 0}};  // cut into the plate from below
const Solid AddedLug = {{Lug}}, AddedLower = {{Lower}}, AddedPin = {{Pin}}, RemovedPocket = {{}, {Pocket}};
const Solid ChamferedLug = {{Lug}, {}, true};
// The first keeps height 2, as an import without link doesn't follow later changes. The second is
// the lug shifted along x from cell 1 to 4, which matches the offset of 30 in
// ImportThroughAssembly.
const Solid KeptLug = {{{Lug.corner, {2, 2, 2}}}}, MovedLug = {{{{4, 3, 5}, Lug.size}}};

Selection Add(Workbench& bench, const Feature& father, const Box& box, const char* operand = operand::Added) {
  return {bench.PartOf(father).AddBlock("", bench.SizeOf(box), Scaled(box.corner), operand, father)};
}

// --- Blocks, chamfers and modifiers

Selection AddLug(Workbench& bench, const Feature& father) { return Add(bench, father, Lug); }
Selection AddPocket(Workbench& bench, const Feature& father) {
  return Add(bench, father, Pocket, operand::Removed);
}
Selection AddBoth(Workbench& bench, const Feature& father) {
  return {AddLug(bench, father)[0], AddPocket(bench, father)[0]};
}

Selection AddSheet(Workbench& bench, const Feature& father) {
  DesignedPart& part = bench.PartOf(father);
  return {AddSheetPrism(part, "", bench.SizeOf(Lug), Scaled(Lug.corner), operand::Added, father)};
}

Selection AddChamferedLug(Workbench& bench, const Feature& father) {
  DesignedPart& part = bench.PartOf(father);
  if (BodyOf(father) != part.GetBody()) throw NotOffered();  // edges are picked in the first body
  const Feature lug = AddLug(bench, father)[0];
  // The edge can be picked only once the lug has a shape. The point is the middle of its front
  // upper edge: x = 20 between 10 and 30, y = 30, and z = 50 + 20 = 70 at height 2.
  part.Update();
  const Feature chamfer = part.AddChamfer("", part.Pick(1, {20, 30, 50 + bench.SizeOf(Lug).z}), 2);
  // AddChamfer isn't told a place, so when `father` is a set, the chamfer is moved there
  // afterwards.
  if (father != part.GetBody()) DesignedPart::MoveInto(father, chamfer);
  return {lug, chamfer};
}

Feature AddModifierOf(Workbench& bench, const Feature& lug, const Feature& place) {
  const Feature modifier =
      bench.PartOf(place).AddModifier("", bench.SizeOf(Lower), Scaled(Lower.corner), place);
  // From here on the modifier's shape replaces the lug's: at height 2, 4 cells show instead of 8.
  // The lug may lie in another set or body, or inside an instance.
  DesignedPart::Modify(lug, modifier);
  return modifier;
}

// Adds a block in one place, and its modifier in another place or the same one. Answers both.
Selection AddModified(Workbench& bench, const Feature& place, const Feature& placeOfModifier) {
  const Feature lug = AddLug(bench, place)[0];
  return {lug, AddModifierOf(bench, lug, placeOfModifier)};
}
Selection AddModifiedPair(Workbench& bench, const Feature& father) {
  return AddModified(bench, father, father);
}
// The block goes into the body itself, even when `father` is a set. Removing the set then takes
// only the modifier, and the whole lug shows again: `left` is AddedLug.
Selection AddModifier(Workbench& bench, const Feature& father) {
  return {AddModified(bench, BodyOf(father), father)[1]};
}
// The other way round: the modifier stays in the body when a set with the block goes, so Lower
// still shows.
Selection AddModifiedBlock(Workbench& bench, const Feature& father) {
  return {AddModified(bench, father, BodyOf(father))[0]};
}

// Adds a block to the body of `father`, and its modifier to another body. Then moves the modifier to
// `father`.
Selection AddArrivedModifier(Workbench& bench, const Feature& father) {
  const Selection made = AddModified(bench, BodyOf(father), bench.sourceInside.feature);
  DesignedPart::MoveInto(father, made[1]);
  return {made[1]};
}

Selection AddFollower(Workbench& bench, const Feature& father) {
  // The leader goes into the body, not into a set given as `father`, so it remains when the pin
  // goes, and a copy brings just the pin.
  const Feature leader = AddLug(bench, BodyOf(father))[0], pin = Add(bench, father, Pin)[0];
  const Attribute height(pin, prism::Height), other(leader, prism::Height);
  // Makes the pin's height follow the lug's. SetHeight finds this leader and leaves the pin alone.
  Demand(height.access->SetValuatingAttribute(height.key, leader, other.key));
  return {pin};
}

Selection AddInactive(Workbench& bench, const Feature& father) {
  const Selection lug = AddLug(bench, father);
  DesignedPart::SetActive(lug[0], false);
  return lug;
}
Selection AddFailed(Workbench& bench, const Feature& father) {
  const Selection lug = AddLug(bench, father);
  // A height of -1 can't be built. `shown` is still the whole lug, since Check compares nothing
  // until SetHeight has mended the block and cleared isBroken.
  DesignedPart::SetHeight(lug[0], -1);
  bench.isBroken = true;
  return lug;
}

// --- Sets, bodies and instances that hold the elements above, and imports

using Make = Selection(Workbench& bench, const Feature& father);

template <Make make>
Selection AddSetWith(Workbench& bench, const Feature& father) {
  if (IsAPlainBody(father)) throw NotOffered();
  const Feature set = bench.PartOf(father).AddSet(father);
  make(bench, set);
  return {set};
}

template <Make make>
Selection FillBody(Workbench& bench, const Feature& father) {
  make(bench, father);
  return {father};
}

// An instance in the place of the blocks that its template was made from.
template <Make make>
Selection AddInstance(Workbench& bench, const Feature& father) {
  const Selection blocks = make(bench, father);
  const Feature instance =
      bench.PartOf(father).Instantiate(DesignedPart::MakeTemplate("Template", blocks), father);
  // The blocks go last, because the template is made from them. With AddModifier, only the
  // modifier is in `blocks`: its lug stays in the body, for the instance to modify.
  for (const Feature& block : blocks) DesignedPart::Remove(block);
  return {instance};
}

// An instance, and a modifier outside of it that takes the place of the block in it.
Selection AddModifiedInstance(Workbench& bench, const Feature& place, const Feature& placeOfModifier) {
  const Feature instance = AddInstance<AddLug>(bench, place)[0];
  OwnedList<ZORListValZORBaseUnknown_var> inside;
  // AddLug makes a single block, so inside[1] is that block as it lies in the instance; the
  // modifier itself stays outside.
  ListSpecificationsInInstance(instance, inside);
  return {instance, AddModifierOf(bench, inside[1], placeOfModifier)};
}
Selection AddModifiedInstancePair(Workbench& bench, const Feature& father) {
  return AddModifiedInstance(bench, father, father);
}
Selection AddInstanceOfModifiedBlock(Workbench& bench, const Feature& father) {
  return {AddModifiedInstance(bench, father, BodyOf(father))[0]};
}
Selection AddModifierInInstance(Workbench& bench, const Feature& father) {
  return {AddModifiedInstance(bench, BodyOf(father), father)[1]};
}

template <Make make, Workbench::Body Workbench::*source = &Workbench::source, bool isLinked = true>
Selection Import(Workbench& bench, const Feature& father) {
  // Only the first element is imported. AddModifiedBlock answers the block without its modifier,
  // so the full lug arrives. With `home` as source, the lug already fills the same cells: the
  // import adds no volume, and the lug remains when the import goes.
  const Selection imported = make(bench, (bench.*source).feature);
  return {bench.PartOf(father).Import(imported[0], father, isLinked)};
}

Selection ImportThroughAssembly(Workbench& bench, const Feature& father) {
  const Feature lug = AddLug(bench, bench.source.feature)[0];
  // The workbench owns the assembly, so that it outlives this call and Reopen can save it with the
  // parts.
  bench.assembly = std::make_unique<DesignedAssembly>();
  const auto from = bench.assembly->Add(bench.PartOf(lug), {30, 0, 0}),
             to = bench.assembly->Add(bench.PartOf(father), {0, 0, 0});
  return {DesignedAssembly::Import(from, lug, to, father)};
}

Selection ImportFailed(Workbench& bench, const Feature& father) {
  const Feature lug = AddLug(bench, bench.sourceInside.feature)[0],
                import = bench.PartOf(father).Import(lug, father);
  // The import is updated once while its source is still right; only then does the source fail.
  bench.PartOf(father).Update();
  DesignedPart::SetHeight(lug, -1);
  bench.isBroken = true;
  return {import};
}

}  // namespace

// After the maker come `shown`, `left`, `copied` and `taken`. Without `left`, only the plate
// remains; an empty `copied` falls back to `shown`, and a missing `taken` to what a copy brings.
// For `modifier and its block` at height 2, 4 cells show, a copy brings 4, and importing both
// singly brings 8.
const std::vector<Kind> Kinds = {
    {"block that adds", AddLug, AddedLug},
    {"block that removes", AddPocket, RemovedPocket},
    {"surfacic block", AddSheet, AddedLug},
    {"set", AddSetWith<AddBoth>, AddedLug + RemovedPocket},
    {"block and chamfer", AddChamferedLug, ChamferedLug},
    {"modifier and its block", AddModifiedPair, AddedLower, {}, {}, AddedLug + AddedLower},
    {"modifier", AddModifier, AddedLower, AddedLug},
    {"modified block", AddModifiedBlock, AddedLower, AddedLower, AddedLug},
    {"modifier from another body", AddArrivedModifier, AddedLower, AddedLug},
    {"modified instance and its modifier",
     AddModifiedInstancePair,
     AddedLower,
     {},
     {},
     AddedLug + AddedLower},
    {"modifier of a block in an instance", AddModifierInInstance, AddedLower, AddedLug},
    {"modified instance", AddInstanceOfModifiedBlock, AddedLower, AddedLower, AddedLug},
    {"block as high as another", AddFollower, AddedLug + AddedPin, AddedLug, AddedPin},
    {"inactive block", AddInactive, {}},
    {"failed block", AddFailed, AddedLug},
    {"instance of a template", AddInstance<AddBoth>, AddedLug + RemovedPocket},
    {"instance with a modifier", AddInstance<AddModifier>, AddedLower, AddedLug},
    {"import of a block", Import<AddLug>, AddedLug},
    {"import of a modified block", Import<AddModifiedBlock>, AddedLug},
    {"import of a failed block", ImportFailed, AddedLug},
    {"import of a set", Import<AddSetWith<AddBoth>>, AddedLug + RemovedPocket},
    {"import of a chamfered set", Import<AddSetWith<AddChamferedLug>>, ChamferedLug},
    {"import of a body", Import<FillBody<AddBoth>>, AddedLug + RemovedPocket},
    {"import of a chamfered body", Import<FillBody<AddChamferedLug>>, ChamferedLug},
    {"import from the same part", Import<AddLug, &Workbench::sourceInside>, AddedLug},
    {"import from the same body", Import<AddLug, &Workbench::home>, AddedLug, AddedLug},
    {"import without link", Import<AddLug, &Workbench::source, false>, KeptLug},
    {"import through an assembly", ImportThroughAssembly, MovedLug},
};
