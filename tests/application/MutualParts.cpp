/*
 * Predicts the volume of each body in a few parts that import from each other, and compares it
 * with what the parts report. Places and elements form a graph held together by plain pointers,
 * and each element carries its share as a bit set of cells, so that expected solids are unions and
 * differences of bits. Questions about shares, failures, circles and pads are all answered by
 * walking along the links of the imports. Update() brings the parts up to date, checks reports
 * first and solids second, and at last stores what each import took. After features are removed,
 * ForgetRemoved() has to run before the model is asked again.
 */
#include "MutualParts.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

#include "CombiningShapes.h"
#include "UpgradeAsDesigner.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIFunctionalSubResult.h"

namespace {

// The three cells of a pad add up to 3920 + 40 + 40 = 4000, the volume of 20 x 20 x 10. The first
// of them is the pad without its two edges.
double VolumeOf(const Cells& cells) {
  constexpr double Edge = 40, Pad = 4000 - 2 * Edge;
  double volume = 0;
  for (int i = 0; i < static_cast<int>(cells.size()); ++i) {
    if (cells[static_cast<std::size_t>(i)])
      volume += i < GridCells ? 1000 : (i - GridCells) % PadCells ? Edge : Pad;
  }
  return volume;
}

// An empty text means that both volumes agree, so that callers can append the results and test the
// sum for being empty.
std::string Compare(const std::string& what, double volume, double expected) {
  return std::abs(volume - expected) < 1e-3
             ? ""
             : what + " has " + std::to_string(volume) + ", not " + std::to_string(expected) + ". ";
}

}  // namespace

Cells Shape::Fill() const {
  Cells cells;
  for (int i = 0; i < GridCells; ++i) {
    // The index counts along the first axis fastest: cell 38 lies at (3, 2, 1), as 3 + 2 * 5 + 1 *
    // 25 = 38. The loop ends before the cells of the pads, so a shape never fills those.
    const std::array<int, 3> cell = {i % Side, i / Side % Side, i / Side / Side};
    bool isIn = true;
    for (std::size_t axis = 0; axis < 3; ++axis)
      isIn = isIn && cell[axis] >= corner[axis] && cell[axis] < corner[axis] + size[axis];
    cells[static_cast<std::size_t>(i)] = isIn;
  }
  return cells;
}

MutualParts::MutualParts(bool withChamfers) : isDressed(withChamfers) {
  const BodyType type = isDressed ? DressedBody : BodyType();
  for (int i = 0; i < PartCount; ++i) {
    auto& part = parts[static_cast<std::size_t>(i)] = std::make_unique<DesignedPart>(type);
    // The order of these entries gives the numbers in NameOf(): part 1 begins with bodies 2 and 3.
    places.push_back({part->GetBody(), i});
    places.push_back({part->AddBody(type), i});
    part->Save(FileOf(i));  // links between parts are stored with the names of their files
  }
  for (const Place& body : places) {
    if (isDressed) ZORIFmVersionMngt_var(CombiningShapeOf(body.feature))->SetVersion(1);
  }
}

std::string MutualParts::NameOf(const Place& place) const {
  const auto number = std::ranges::find(places, place.feature, &Place::feature) - places.begin();
  return (place.outer ? "set " : "body ") + std::to_string(number) + " of part " + std::to_string(place.part);
}

Element& MutualParts::Enter(Element element) {
  // Names repeat after 26 elements, so they can't serve as keys. The deque keeps the addresses of
  // its entries when it grows at the end, which the `source` pointers and the returned reference
  // rely on.
  element.name = std::string(1, static_cast<char>('a' + elements.size() % 26));
  return elements.emplace_back(std::move(element));
}

// --- What the designer expects

template <class Test>
bool MutualParts::AnyIn(const Place& place, const Test& test) const {
  return std::ranges::any_of(elements, [&](const Element& each) { return each.IsIn(place) && test(each); });
}

// Needs an import that is linked: without a source place, `source` is followed unchecked. A source
// place is tested with its hidden elements, too.
template <class Test>
bool MutualParts::AnyInSource(const Element& import, const Test& test) const {
  if (import.sourcePlace) return AnyIn(*import.sourcePlace, test);
  // An import of chamfers also needs all that the designer sees beside them, as they cut the whole solid.
  const auto isSeen = [&](const Element& each) { return !each.isGhost && test(each); };
  const bool mayHaveChamfers = PadsOf(*import.source).any();
  return test(*import.source) || (mayHaveChamfers && AnyIn(*import.source->place, isSeen));
}

// Without a link to follow, the share stored by the last successful Update() counts. Otherwise the
// answer is worked out anew through the whole chain of imports, which ends only if they form no
// circle. The same holds for Fails() and PadsOf().
Share MutualParts::Followed(const Element& import) const {
  if (import.isFrozen || !import.IsLinked()) return import.share;
  return import.source ? ShareOf(*import.source) : ShareOf(*import.sourcePlace);
}

Share MutualParts::ShareOf(const Element& element) const {
  if (!element.isActive) return {};
  return element.kind == Element::Import ? Followed(element) : element.share;
}

Share MutualParts::ShareOf(const Place& place) const {
  Share share;
  for (const Element& element : elements) {
    if (element.IsIn(place)) share |= ShareOf(element);
  }
  return share;
}

// Unlike ShareOf() for a place, this leaves out hidden elements. Added and removed cells stay
// apart until the volume is taken, so the order of the elements doesn't matter: a removed cell is
// missing even if a later element adds it.
Share MutualParts::SolidOf(const Place& body) const {
  Share share;
  for (const Element& element : elements) {
    if (element.IsIn(body) && !element.isGhost) share |= ShareOf(element);
  }
  return share;
}

bool MutualParts::Fails(const Place& place, bool forOthers) const {
  return AnyIn(place, [&](const Element& element) { return Fails(element, forOthers); });
}

bool MutualParts::Fails(const Element& element, bool forOthers) const {
  // A hidden surfacic block still makes its own face. A hidden import still follows its source, as others may
  // import it.
  const bool isBuilt = !element.isGhost || element.isSurfacic || element.kind == Element::Import ||
                       (forOthers && element.kind == Element::Block);
  if (!element.IsThere() || !isBuilt) return false;
  if (element.isBroken) return true;
  // Sources are asked with `forOthers`, since a hidden block that can't be built still spoils the
  // import. Neither a switched off nor a frozen import stops this search; only IsTold() makes that
  // difference.
  return element.IsLinked() && AnyInSource(element, [&](const Element& each) { return Fails(each, true); });
}

bool MutualParts::IsTold(const Element& element, bool forOthers) const {
  if (!Fails(element, forOthers)) return false;
  if (element.isBroken) return true;
  // AnyInSource() may be called here: Fails() was true though the element itself isn't broken, so
  // it must be linked.
  return element.isActive && !element.isFrozen &&
         AnyInSource(element, [&](const Element& each) { return IsTold(each, true); });
}

bool MutualParts::HasFailure() const {
  return std::ranges::any_of(elements, [&](const Element& element) { return IsTold(element); });
}

// Counts direct imports of the element only, not imports of the place that holds it.
bool MutualParts::IsImported(const Element& element) const {
  return std::ranges::any_of(elements,
                             [&](const Element& each) { return each.IsThere() && each.source == &element; });
}

bool MutualParts::MayGo(const Element& element) const {
  return std::ranges::none_of(elements, [&](const Element& each) {
    return each.IsThere() && each.source == &element && !each.isActive;
  });
}

bool MutualParts::MayGo(const Place& place) const {
  return std::ranges::none_of(elements, [&](const Element& each) {
    return (each.IsThere() && each.sourcePlace == &place && !each.isActive) ||
           (each.IsIn(place) && !MayGo(each));
  });
}

// Walks from the body of `place` back to its sources, always over whole bodies, even if an import
// takes just one element. The limit on the depth also ends the walk when it runs into a circle
// that doesn't touch `other`.
bool MutualParts::Needs(const Place& place, const Place& other, int depth) const {
  // A row of more than eight imports counts as a circle, too.
  if (place.Body() == other.Body() || depth > 8) return true;
  return AnyIn(*place.Body(), [&](const Element& element) {
    return element.IsLinked() && Needs(*element.PlaceOfSource(), other, depth + 1);
  });
}

bool MutualParts::Follows(const Place& source, const Place& place, std::set<const Place*>& reached) const {
  if (&source == &place || &source == place.outer) return true;
  // A place reached before has been searched already or is being searched, so it adds nothing new.
  // This also ends the walk in circles that don't contain `place`.
  return reached.insert(&source).second &&
         AnyIn(source, [&](const Element& element) { return Follows(element, place, reached); });
}

// Only the source itself is followed, not its neighbours. So an import of a block from its own
// place closes no circle here.
bool MutualParts::Follows(const Element& source, const Place& place, std::set<const Place*>& reached) const {
  if (!source.IsLinked()) return false;
  return source.source ? Follows(*source.source, place, reached)
                       : Follows(*source.sourcePlace, place, reached);
}

// Whether an import depends on the place where it lies itself. A chamfer cuts the solid of its whole body. So
// in parts with chamfers, two bodies that need each other count as a cycle already.
bool MutualParts::HasCycle() const {
  return std::ranges::any_of(elements, [&](const Element& element) {
    if (!element.IsThere() || !element.IsLinked()) return false;
    // With chamfers, an import from its own body is a cycle at once, as Needs() is true for two
    // places in one body.
    return isDressed ? Needs(*element.PlaceOfSource(), *element.place) : Follows(element, *element.place);
  });
}

// The pads that an element brings along, also while it is switched off.
Cells MutualParts::PadsOf(const Element& element) const {
  // The stored share counts beside the source, so pads that an import took earlier are still
  // reserved while it is frozen or has lost its link.
  const Cells pads = PadsOf(element.share.added);
  if (!element.IsLinked()) return pads;
  return pads | (element.source ? PadsOf(*element.source) : PadsOf(*element.sourcePlace));
}

Cells MutualParts::PadsOf(const Place& place) const {
  Cells pads;
  for (const Element& element : elements) {
    if (element.IsIn(place)) pads |= PadsOf(element);
  }
  return pads;
}

// Answers false when a pad would come twice into the target's body, or into one that imports from it.
bool MutualParts::TakesPads(const Place& target, const Cells& pads, std::set<const Place*>& reached) const {
  if (pads.none()) return true;
  const Place& body = *target.Body();
  // Reaching a body a second time means that the pads arrive on two ways. If B and C import from
  // A, and D from both, pads put into A would come to D through B and again through C, so the
  // answer is false.
  if (!reached.insert(&body).second || (PadsOf(body) & pads).any()) return false;
  return std::ranges::none_of(elements, [&](const Element& element) {
    return element.IsThere() && element.IsLinked() && element.PlaceOfSource()->Body() == &body &&
           !TakesPads(*element.place, pads, reached);
  });
}

// --- Updates, and whether all is as expected

// Updates the parts in turns, as each may wait for the others.
void MutualParts::Update() {
  std::string messages;
  for (int round = 0; round < 3 * PartCount; ++round) {
    // Only the messages of the last round count, as earlier ones may come from parts that still
    // waited for others.
    messages.clear();
    for (const auto& part : parts) messages += part->Update();
    if (AreUpToDate()) break;
  }
  CheckReports(messages);
  std::string wrong;
  for (const Place& place : places) {
    // Errors are gathered over all bodies before anything is thrown, so one exception names each
    // wrong solid. Bodies with a failure are left out, as their volume can't be predicted.
    if (place.feature && !place.outer && !Fails(place)) wrong += CheckSolid(place);
  }
  if (!wrong.empty()) throw std::runtime_error(wrong);
  // Comes after the checks, so a failed check leaves the stored shares as they were. The order of
  // the imports doesn't matter: Followed() reads stored shares only from imports that are frozen
  // or not linked, and those keep their value here.
  for (Element& element : elements) {
    if (element.kind == Element::Import && element.isActive && !Fails(element))
      element.share = Followed(element);
  }
}

bool MutualParts::AreUpToDate() const {
  return std::ranges::all_of(parts, [](const auto& part) { return part->IsUpToDate(); });
}

// Doesn't check what the update tells, as other parts may have to be updated first.
void MutualParts::UpdateAlone(int part) {
  const auto& updated = parts[static_cast<std::size_t>(part)];
  updated->Update();
  updated->TakeFailures();
  // Only ever sets the flag. It is CheckReports() that replaces it, so a failure seen between two
  // full updates isn't lost.
  m_hasFailed = m_hasFailed || HasFailure();
}

void MutualParts::CheckReports(const std::string& messages) {
  std::vector<std::string> failures;
  for (const auto& part : parts) std::ranges::copy(part->TakeFailures(), std::back_inserter(failures));
  // A source that was mended still counts as failed until its own part is updated.
  const bool hadFailed = std::exchange(m_hasFailed, HasFailure());
  if (m_hasFailed) {
    // One sign of the failure is enough, in the messages or in the failures. Whether the parts are
    // up to date isn't asked then.
    if (messages.empty() && failures.empty())
      throw std::runtime_error("The update doesn't tell that a block fails.");
    return;
  }
  if (!messages.empty()) throw std::runtime_error("The update reports: " + messages);
  if (!AreUpToDate()) throw std::runtime_error("Not up to date.");
  // Failures without a message are accepted in two cases: something failed before this update, or
  // an import has lost its source.
  const bool mayTellFailures = hadFailed || std::ranges::any_of(elements, [&](const Element& element) {
                                 return element.IsThere() && element.HasLostSource();
                               });
  if (!failures.empty() && !mayTellFailures) throw std::runtime_error("Not taken over: " + failures[0]);
}

std::string MutualParts::CheckSolid(const Place& body) const {
  const Share share = SolidOf(body);
  std::string wrong =
      Compare(NameOf(body), PartOf(body).GetVolume(body.feature), VolumeOf(share.added & ~share.removed));
  ZORListValZORBaseUnknown_var subResults;
  CombiningShapeOf(body.feature)->GetListOfFunctionalSubResults(subResults);
  for (const ZORIFunctionalSubResult_var subResult : subResults) {
    ZORUnicodeString operand;
    subResult->GetSubResultOperandName(operand);
    // Sub results are compared before subtraction. If 8 cells are added and one of them is
    // removed, the solid must have 7000, but the sub results 8000 and 1000.
    Cells shown = operand == operand::Removed ? share.removed : share.added;
    if (operand == operand::Removed) shown &= ~PadsOf(shown);  // the sub result shows no chamfers
    wrong += Compare("The sub result " + operand.GetText() + " of " + NameOf(body),
                     DesignedPart::GetVolumeOf(subResult), VolumeOf(shown));
  }
  return wrong;
}

// --- What is done to whole parts

void MutualParts::Upgrade() {
  for (const Place& place : places) {
    if (place.feature && !place.outer) Upgrade(place);
  }
}

void MutualParts::Upgrade(const Place& body) {
  for (const Place& other : places) {
    // Sources go first, through recursion, which ends only if no two bodies need each other. A
    // body that others need comes here several times, so UpgradeAsDesigner() must bear a body that
    // it has upgraded before.
    if (other.feature && !other.outer && &other != &body && Needs(body, other)) Upgrade(other);
  }
  UpgradeAsDesigner(body.feature);
}

void MutualParts::Reopen(int number, bool updatesOthers) {
  // Points at the handles inside `places` and `elements`, so neither may change until the handles
  // are set again. The identifiers have to be read while the part is still open.
  std::vector<std::pair<ZORISpecObject_var*, unsigned int>> features;
  const auto note = [&](const Place& place, ZORISpecObject_var& feature) {
    if (place.part == number && feature) features.emplace_back(&feature, ZORGetUniqueIdentifier(feature));
  };
  for (Place& place : places) note(place, place.feature);
  for (Element& element : elements) note(*element.place, element.feature);

  auto& part = parts[static_cast<std::size_t>(number)];
  part->Save(FileOf(number));
  // From here until the part is opened again its entry is null, so only updates of single other
  // parts are possible, not Update().
  part = nullptr;
  for (int other = 0; updatesOthers && other < PartCount; ++other) {
    if (other != number) UpdateAlone(other);
  }
  part = std::make_unique<DesignedPart>(FileOf(number));
  for (const auto& [feature, identifier] : features)
    *feature = ZORSpecGetObjectDocument(part->GetPart())->FindFeature(identifier);
}

// Clears just the handle and keeps the entry, because other entries point to it and the numbers in
// NameOf() depend on the positions. IsThere() tests no more than the handle, so a removed feature
// would count as present until this has run.
void MutualParts::ForgetRemoved() {
  const auto forget = [](auto& all) {
    for (auto& each : all) {
      if (each.feature && each.feature->IsNull()) each.feature = nullptr;
    }
  };
  forget(places);
  forget(elements);
}
