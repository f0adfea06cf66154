/*
 * Runs one element through a designer's steps and checks the solids by volume against a count on a
 * grid of cells. The constructor makes plates, lets the kind add its element, and derives what the
 * home body must show with the element and without it. Of the steps, Replace also notes the new
 * expected solid; after the others, the caller must set home.solid before Check where it changes.
 * SetHeight changes both the blocks and the height at which expected boxes are counted. Demand
 * turns a refusal into std::runtime_error; a wrong result raises Fault.
 */
#include "Workbench.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "Ancestors.h"
#include "Attribute.h"
#include "CombiningShapes.h"
#include "PlainBody.h"
#include "PrismShape.h"
#include "TrevalonBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonServices.h"
#include "TrevalonUDFServices.h"
#include "ZORError.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIBRepAccess.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIFunctionalPartManagement.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIUdfFeatureInstancePrivate.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"

namespace {

constexpr int CellSize = 10, ChamferWidth = 2, PlateLength = 9, PlateWidth = 6, PlateHeight = 5;

// The far side is open: with corner 5 and size 2, a box holds cells 5 and 6 but not 7, so boxes
// that touch share no cell.
bool Holds(const Box& box, const std::array<int, 3>& cell, int height) {
  for (std::size_t i = 0; i < 3; ++i) {
    const int size = box.size[i] ? box.size[i] : height;
    if (cell[i] < box.corner[i] || cell[i] >= box.corner[i] + size) return false;
  }
  return true;
}

std::vector<Feature> ListFeatures(const DesignedPart& part) {
  ZORListValZORBaseUnknown_var all;
  TrevalonBasicServices::GetAllComponents(part.GetPart(), ZORISpecObject::ClassId(), all, TRUE, FALSE);
  return {all.begin(), all.end()};
}

// Whether the height follows that of another block.
bool IsLed(const Attribute& height) {
  ZORISpecAttrKey_var key;
  ZORISpecObject_var leader;
  height.access->GetValuatingAttribute(height.key, key.Receive(), leader.Receive());
  return leader;
}

// When the changed feature lies in an instance of a template, tells the outermost instance of the change.
void TellInstance(const Feature& changed) {
  // Each hit overwrites the one before, so the outermost instance is left when the fathers run
  // out. The search starts above `changed`, which never counts as its own instance.
  Feature instance;
  for (Feature father = FatherOf(changed); father; father = FatherOf(father)) {
    if (ZORIUdfFeatureInstancePrivate_var(father)) instance = father;
  }
  if (instance && TrevalonUDFServices::ManageUdfFuncSpecForParamChange(instance, changed) != S_OK)
    throw Fault("An instance can't follow a change inside.");
}

}  // namespace

ZORListValZORBaseUnknown_var ListOf(const Selection& elements) {
  ZORListValZORBaseUnknown_var list;
  for (const Feature& element : elements) list.Append(element);
  return list;
}

// Any code but S_OK raises, even another success code such as S_FALSE. The text is copied before
// the error is cleared; without an error, the message is empty.
void Demand(HRESULT code) {
  if (code == S_OK) return;
  const auto error = ZORLastError::Latest();
  const std::string message = error ? error->GetNLSMessage().GetText() : "";
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  throw std::runtime_error(message);
}

// --- Solids

double Solid::GetVolume(int height) const {
  int cells = 0;
  const auto holds = [&](const std::vector<Box>& boxes, const std::array<int, 3>& cell) {
    return std::ranges::any_of(boxes, [&](const Box& box) { return Holds(box, cell, height); });
  };
  // Turns i into a cell, x fastest: 100 gives x = 100 % 9 = 1, y = 11 % 6 = 5, z = 11 / 6 = 1. The
  // grid is twice as high as the plate, which leaves room for blocks on top up to 5 cells high.
  for (int i = 0; i < PlateLength * PlateWidth * 2 * PlateHeight; ++i) {
    const std::array<int, 3> cell = {i % PlateLength, i / PlateLength % PlateWidth,
                                     i / PlateLength / PlateWidth};
    // A cell counts once however many added boxes hold it, and removal wins whatever the order. A
    // lug of 8 cells with a 4-cell box inside gives 8, not 12.
    if (holds(added, cell) && !holds(removed, cell)) ++cells;
  }
  // A triangular prism with legs of 2 along an edge two cells long: 0.5 * 2 * 2 * 20 = 40, against
  // 1000 for a cell.
  const double chamfer = isChamfered ? 0.5 * ChamferWidth * ChamferWidth * 2 * CellSize : 0;
  return cells * std::pow(CellSize, 3) - chamfer;
}

Solid Solid::operator+(const Solid& other) const {
  Solid sum = *this;
  sum.added.insert(sum.added.end(), other.added.begin(), other.added.end());
  sum.removed.insert(sum.removed.end(), other.removed.begin(), other.removed.end());
  sum.isChamfered = isChamfered || other.isChamfered;
  return sum;
}

// --- The bench

Workbench::Workbench(const Kind& kind, Holder holder, bool isOld) {
  for (auto& part : parts) part = std::make_unique<DesignedPart>(DressedBody);
  DesignedPart& main = *parts[1];
  const bool isPlain = holder == Holder::PlainBody;
  plate = {{{{0, 0, 0}, {PlateLength, PlateWidth, PlateHeight}}}};
  source = {parts[0]->GetBody()};
  home = {isPlain ? AddPlainBody(main, DressedBody) : main.GetBody(), plate};
  sourceInside = {main.AddBody(DressedBody)};
  beside = {main.AddBody(DressedBody), plate};
  abroad = {parts[2]->GetBody(), plate};
  // Only bodies whose solid got the plate above get one in the part, so both sources stay empty.
  // The old version is set before the first block goes in.
  for (const Body* const body : {&source, &sourceInside, &home, &beside, &abroad}) {
    if (isOld) ZORIFmVersionMngt_var(CombiningShapeOf(body->feature))->SetVersion(1);
    if (!body->solid.added.empty())
      PartOf(body->feature)
          .AddBlock("Plate", SizeOf(plate.added[0]), {0, 0, 0}, operand::Added, body->feature);
  }

  const Feature father = holder == Holder::Set ? main.AddSet(home.feature) : home.feature;
  selection = kind.make(*this, father);
  if (holder != Holder::None) selection = {father};
  isOff = kind.shown.added.empty() && kind.shown.removed.empty();
  isBody = isPlain || holder == Holder::Body;
  home.solid = with = plate + kind.shown;
  without = isBody ? Solid() : plate + kind.left;
  // A copied body brings its plate along. `taken` can differ from `copied` only without a holder,
  // where the elements are imported singly and a modified block arrives in its full shape.
  copied = isBody ? with : kind.copied.value_or(kind.shown);
  taken = holder == Holder::None ? kind.taken.value_or(copied) : copied;
}

void Workbench::Check(const std::string& when) {
  for (const auto& part : parts) {
    const std::string message = part->Update();
    const std::vector<std::string> failures = part->TakeFailures();
    if (isBroken) continue;
    if (!message.empty()) throw Fault(when + ": the update reports " + message);
    if (!failures.empty()) throw Fault(when + ": not taken over: " + failures[0]);
    if (!part->IsUpToDate()) throw Fault(when + ": not up to date after an update");
    if (ZORMbiErrorServices::HasUpdateError(part->GetPart(), TRUE))
      throw Fault(when + ": something is marked as failed after a right update");
  }
  if (isBroken) return;
  const std::pair<const char*, const Body*> bodies[] = {
      {"its body", &home}, {"the other body", &beside}, {"the body of another part", &abroad}};
  for (const auto& [name, body] : bodies) {
    // A removed home body has a null feature and counts as 0, like an empty solid. The tolerance
    // is far below the 40 of a chamfer.
    const double volume = body->feature ? parts[0]->GetVolume(body->feature) : 0,
                 expected = body->solid.GetVolume(m_height);
    if (std::abs(volume - expected) > 1e-3)
      throw Fault(when + ": " + name + " has " + std::to_string(volume) + ", not " +
                  std::to_string(expected));
  }
}

// Also mends a failed block, since its height of -1 isn't that of a plate; hence isBroken is
// cleared. Stay below 5 cells: at 50, a block would pass for a plate in the next call and keep its
// height.
void Workbench::SetHeight(int height) {
  m_height = height;
  isBroken = false;
  for (const auto& part : parts) {
    for (const Feature& feature : ListFeatures(*part)) {
      const Attribute attribute(feature, prism::Height);
      const bool isInTemplate = !AncestorOf<ZORIFunctionalBody>(feature);
      if (!attribute || isInTemplate || IsLed(attribute)) continue;
      // The plates keep their height.
      if (attribute.access->GetDouble(attribute.key) == PlateHeight * CellSize) continue;
      DesignedPart::SetHeight(feature, height * CellSize);
      TellInstance(feature);
    }
  }
}

void Workbench::Reopen() {
  struct Known {
    Feature* feature;
    std::size_t part;
    unsigned int identifier;
  };
  // The entries point at the handles themselves, so `selection` must not be resized until they are
  // refilled below. A selected home body is listed twice, once for each handle; null handles are
  // left out and stay null.
  std::vector<Known> known;
  const auto note = [&](Feature& feature) {
    if (feature) known.push_back({&feature, NumberOf(feature), ZORGetUniqueIdentifier(feature)});
  };
  for (Feature& feature : selection) note(feature);
  for (Body* const body : {&source, &sourceInside, &home, &beside, &abroad}) note(body->feature);

  const auto fileOf = [&](std::size_t part) { return m_folder / std::to_string(part); };
  const std::string assemblyFile = m_folder / "assembly";
  for (std::size_t i = 0; i < parts.size(); ++i) parts[i]->Save(fileOf(i));
  if (assembly) assembly->Save(assemblyFile);
  // The exchange empties `assembly`, and the old one is destroyed at the end of this statement,
  // before the parts are closed.
  const bool isAssembled = std::exchange(assembly, nullptr) != nullptr;
  for (auto& part : parts) part = nullptr;
  if (isAssembled) assembly = std::make_unique<DesignedAssembly>(assemblyFile);
  for (std::size_t i = 0; i < parts.size(); ++i) parts[i] = std::make_unique<DesignedPart>(fileOf(i));
  for (const auto& [feature, part, identifier] : known)
    *feature = ZORSpecGetObjectDocument(parts[part]->GetPart())->FindFeature(identifier);
}

int Workbench::CountSpecifications() const {
  int count = 0;
  for (const auto& part : parts) count += part->ListSpecifications().Size();
  return count;
}

// Compares documents. The feature must lie in one of the three parts: otherwise the answer is 3,
// which PartOf can't use as an index.
std::size_t Workbench::NumberOf(const Feature& feature) const {
  const auto isIn = [&](const auto& part) {
    return ZORSpecGetObjectDocument(part->GetPart()) == ZORSpecGetObjectDocument(feature);
  };
  return static_cast<std::size_t>(std::ranges::find_if(parts, isIn) - parts.begin());
}

Triple Workbench::SizeOf(const Box& box) const {
  return Scaled({box.size[0], box.size[1], box.size[2] ? box.size[2] : m_height});
}

// --- What a designer does

void Workbench::MoveInto(const Feature& place) {
  ZORListValZORISpecObject_var oldBodies;
  ZORFMChangePositionInfos infos;
  auto moved = ListOf(selection);
  Demand(TrevalonChangePositionServices::ChangePosition(moved, place, FALSE, oldBodies, nullptr,
                                                        ZORMbiPositionForInsertion_Default, infos));
}

void Workbench::SwitchOn(bool isOn) {
  for (const Feature& element : selection) {
    if (ZORIFunctionalSpecification_var(element))
      DesignedPart::SetActive(element, isOn);
    else
      Demand(TrevalonServices::ActivateOrDeactivateComponent(element, isOn, TRUE, FALSE));
  }
}

void Workbench::Remove() {
  TrevalonBasicServices::RemoveFeatures(ListOf(selection));
  // Each element is asked whether it is gone; one that stays counts as a refusal, even if the
  // others have been removed.
  for (const Feature& element : selection) {
    if (!element->IsNull()) Demand(E_FAIL);
  }
  if (home.feature->IsNull()) home.feature = nullptr;
}

void Workbench::Replace(const Selection& copies) {
  if (!selection[0]->IsNull()) {
    Remove();
    // An import in the copy may have lost its source by the removal. Only the first update tells that: it is
    // made here, so that the next check finds nothing wrong.
    GetMain().Update();
    GetMain().TakeFailures();
  }
  selection = copies;
  if (isBody) home.feature = copies.at(0);
  // A copy is expected in the place of the original, so shared cells don't count twice. For
  // `modified block` at height 2, the plate's 270 cells and the lower box gain the lug around that
  // box: 270 + 8 = 278.
  home.solid = with = with + copied;
}
