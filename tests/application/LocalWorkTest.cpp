// The designer works on some specifications of a body while the others are ghosts.
#include "Ancestors.h"
#include "Attribute.h"
#include "Bracket.h"
#include "CORBAAny.h"
#include "Features.h"
#include "PrismShape.h"
#include "ReasonOf.h"
#include "SpecificationsIn.h"
#include "TrevalonBRepServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonGhostServices.h"
#include "TrevalonImportServices.h"
#include "ZORBody.h"
#include "ZORFeatureContainer.h"
#include "ZORIBRepAccess.h"
#include "ZORIContribution.h"
#include "ZORIDescendants.h"
#include "ZORIFmGhostStatus.h"
#include "ZORIProperty.h"
#include "ZORIPrtPart.h"
#include "ZORMfFeaturization.h"
#include "ZORUdfTemplates.h"

namespace {

using Ghosts = TrevalonGhostServices;

class LocalWork : public Bracket {
 protected:
  LocalWork() {
    for (const ZORISpecObject_var& block : {m_boss, m_pin}) DesignedPart::MoveInto(m_outer, block);
    DesignedPart::MoveInto(m_inner, m_rib);
    EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  }

  // Lets the designer work on the selection, or does what `propagation` says. Notes which specifications have
  // changed by that, and which sets have got another mark.
  HRESULT Work(std::initializer_list<ZORISpecObject_var> selection,
               ZORFmGhostActivationPropagation propagation = ZORFmGhostActivationPropagation_SelectionLocal) {
    Features selected;
    for (const ZORISpecObject_var& each : selection) selected.Append(each);
    m_changed.RemoveAll();
    m_marked.RemoveAll();
    return Ghosts::ManageGhostStatus(&selected, propagation, ZORFmGhostFuncBodyMngt_OneBody, m_changed,
                                     m_marked);
  }
  // The marks of the body, the outer and the inner set: whether "all", "some" or "none" of what they hold are
  // ghosts.
  std::string Marks() const {
    std::string marks;
    for (const ZORISpecObject_var& set : {ZORISpecObject_var(m_body), m_outer, m_inner}) {
      auto mark = ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_NoGhost;
      EXPECT_EQ(Succeeded(ZORIFmGhostStatus_var(set)->GetAllAggregatedElementGhostStatus(mark)), true);
      marks += (marks.empty() ? "" : " ") + std::string(std::array{"some", "all", "none"}[mark]);
    }
    return marks;
  }
  // Names what the designer works on or, with `ghosts`, what is hidden. Empty while there are no ghosts.
  std::string Listed(bool ghosts) const {
    ZORListValZORISpecObject_var elements;
    EXPECT_EQ(Ghosts::GetAllLocalWorkElementFromPart(ZORIPrtPart_var(m_part), ghosts, elements), S_OK);
    std::string names;
    for (const ZORISpecObject_var& element : elements) {
      names += (names.empty() ? "" : " ") + element->GetDisplayName().GetText();
    }
    return names;
  }

  Features m_changed, m_marked;
  const ZORISpecObject_var m_outer = m_designed->AddSet();
  const ZORISpecObject_var m_inner = m_designed->AddSet(m_outer);
};

// The casting holds a feature, which counts as what makes the casting's shape. This feature may be deleted
// while the casting is hidden.
TEST_F(LocalWork, HidesWhatFeaturesInsideMake) {
  const ZORISpecObject_var casting =
      m_designed->AddSpecification("Casting", "MoveTests.feat", "Casting", operand::Added);
  DesignedPart::SetSize(casting, {10, 10, 30});
  const Attribute core(casting, "Core");
  const ZORISpecObject_var made = Make("MfSolidGeom", "MechMod.feat");
  core.access->SetSpecObject(core.key, made);
  for (const ZORISpecObject_var& each : {casting, made}) DesignedPart::SetNeeded(each, m_pin);
  EXPECT_EQ(Work({m_plate}), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 100000, 1e-6);

  DesignedPart::Remove(made);  // as an application may do before it makes another one
  EXPECT_EQ(Work({m_body}), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 121000, 1e-6);
}

TEST_F(LocalWork, LeavesTheOthersOutUntilAllIsLocalAgain) {
  EXPECT_EQ(Work({m_plate, m_boss}), S_OK);
  EXPECT_EQ(m_changed.Size(), 3);
  EXPECT_EQ(Marks(), "some some all");
  EXPECT_EQ(Listed(false), "Plate Boss");
  EXPECT_EQ(Listed(true), "Slot " + m_inner->GetDisplayName().GetText() + " Pin");
  EXPECT_NEAR(UpdatedVolume(), 112000, 1e-6);
  DesignedPart::SetHeight(m_pin, 40);
  EXPECT_NEAR(UpdatedVolume(), 112000, 1e-6);

  Reopen();
  EXPECT_NEAR(UpdatedVolume(), 112000, 1e-6);
  EXPECT_EQ(Work({m_body}), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 121000, 1e-6);
  EXPECT_EQ(Listed(false), "");
}

// When only the cap is hidden, the boss that it modifies comes back.
TEST_F(LocalWork, ShowsWhatAGhostModifies) {
  const ZORISpecObject_var cap = m_designed->AddModifier("Cap", {20, 20, 20}, {10, 10, 10});
  DesignedPart::Modify(m_boss, cap);
  EXPECT_EQ(Work({cap}, ZORFmGhostActivationPropagation_SelectionGhost), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  EXPECT_EQ(Work({m_plate, cap}), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 108000, 1e-6);
  EXPECT_EQ(Work({m_plate}), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 100000, 1e-6);
}

// The pin lies in an instance, which lies in another instance. Work on the pin shows both instances with all
// that they hold.
TEST_F(LocalWork, ShowsTheInstancesAroundABlock) {
  const auto instanceOf = [&](const std::vector<ZORISpecObject_var>& blocks) {
    return m_designed->Instantiate(DesignedPart::MakeTemplate("Copies", blocks));
  };
  const ZORISpecObject_var pins = instanceOf({m_pin}), pairs = instanceOf({pins, m_rib});
  for (const ZORISpecObject_var& each : {pins, m_pin, m_rib}) DesignedPart::Remove(each);
  OwnedList<Features> inPairs, inPins;
  ListSpecificationsInInstance(pairs, inPairs);
  ListSpecificationsInInstance(inPairs[1], inPins);
  const ZORISpecObject_var pin(inPins[1]);
  EXPECT_EQ(Work({pin}), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 8000, 1e-6);
  EXPECT_EQ(Work({pin}, ZORFmGhostActivationPropagation_SelectionGhost), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 117000, 1e-6);
  EXPECT_EQ(Work({m_plate}), S_OK);
  EXPECT_EQ(Work({pin}, ZORFmGhostActivationPropagation_OnlySelection), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 108000, 1e-6);
}

// The boss needs the rib, but doesn't follow the rib while the boss is hidden.
TEST_F(LocalWork, LetsGhostsWaitForNothing) {
  DesignedPart::SetNeeded(m_boss, m_rib);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  const auto stampOf = [](const ZORISpecObject_var& block) { return block->GetUpdateStamp(); };
  EXPECT_EQ(Work({m_plate, m_rib}), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 106000, 1e-6);
  const int stamp = stampOf(m_boss);
  DesignedPart::SetHeight(m_rib, 20);
  EXPECT_NEAR(UpdatedVolume(), 112000, 1e-6);
  EXPECT_EQ(stampOf(m_boss), stamp);

  EXPECT_EQ(Work({m_body}), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 125000, 1e-6);
  const int local = stampOf(m_boss);
  DesignedPart::SetHeight(m_rib, 10);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  EXPECT_NE(stampOf(m_boss), local);
}

// Imports of the boss, or of its whole body, follow the boss while it is hidden.
TEST_F(LocalWork, LetsGhostsFollowTheShapesThatTheyAreMadeOf) {
  const ZORISpecObject_var base =
      m_designed->AddBlock("Base", {50, 50, 10}, {200, 0, 0}, operand::Added, m_designed->AddBody());
  EXPECT_EQ(Update(), "");
  DesignedPart::SetNeeded(m_boss, In(base, prism::Shape));
  EXPECT_EQ(Update(), "");
  DesignedPart whole, alone;
  whole.Import(m_body);
  alone.Import(m_boss);
  EXPECT_EQ(Work({m_plate}), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 100000, 1e-6);
  for (DesignedPart* const other : {&whole, &alone}) EXPECT_EQ(other->Update(), "");
  DesignedPart::SetHeight(base, 20);
  EXPECT_NEAR(UpdatedVolume(), 100000, 1e-6);
  for (const DesignedPart* const other : {&whole, &alone}) EXPECT_FALSE(other->IsUpToDate());

  // Two blocks that need each other can be updated once one of them is hidden. The cap is visible and
  // modifies the hidden boss, but doesn't wait for the base that the boss is made of.
  EXPECT_EQ(Work({m_body}), S_OK);
  DesignedPart::SetNeeded(base, m_boss);
  EXPECT_NE(Update(), "");
  EXPECT_EQ(Work({m_plate}), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 100000, 1e-6);
  DesignedPart::SetNeeded(base, nullptr);
  DesignedPart::Modify(m_boss, m_designed->AddModifier("Cap", {20, 20, 20}, {10, 10, 10}));
  EXPECT_NEAR(UpdatedVolume(), 108000, 1e-6);
  DesignedPart::SetHeight(base, -1);
  DesignedPart::SetHeight(m_plate, 9);
  EXPECT_NE(Update(), "");
  EXPECT_NEAR(Volume(), 98000, 1e-6);
}

// A visible block needs the shape of a hidden one, which needs the shape of a block in another body.
TEST_F(LocalWork, LetsGhostsDoWithoutWhatCantBeUpdated) {
  const ZORISpecObject_var other = m_designed->AddBody();
  const ZORISpecObject_var base =
      m_designed->AddBlock("Base", {50, 50, 10}, {200, 0, 0}, operand::Added, other);
  EXPECT_EQ(Work({m_plate, m_rib}), S_OK);
  DesignedPart::SetNeeded(m_boss, In(base, prism::Shape));
  DesignedPart::SetNeeded(m_plate, In(m_boss, prism::Shape));
  EXPECT_NEAR(UpdatedVolume(), 106000, 1e-6);
  DesignedPart::SetHeight(base, -1);
  DesignedPart::SetHeight(m_plate, 9);
  EXPECT_NE(Update(), "");
  EXPECT_NEAR(Volume(), 96000, 1e-6);
  DesignedPart::SetHeight(base, 10);
  EXPECT_EQ(Update(), "");
  const int stamp = m_boss->GetUpdateStamp();
  DesignedPart::SetHeight(base, 20);
  EXPECT_EQ(Update(), "");
  EXPECT_NE(m_boss->GetUpdateStamp(), stamp) << "it follows the base again";

  // Hidden blocks leave these circles open: through a set, through their own body, and through two bodies.
  DesignedPart::SetNeeded(m_boss, m_inner);
  DesignedPart::SetNeeded(m_rib, In(m_boss, prism::Shape));
  EXPECT_EQ(Update(), "");
  DesignedPart::SetNeeded(m_pin, In(m_rib, prism::Shape));
  EXPECT_EQ(Work({m_plate}), S_OK);
  EXPECT_EQ(Update(), "");
  EXPECT_EQ(Work({m_plate, m_rib}), S_OK);
  DesignedPart::SetNeeded(m_boss, m_body);
  DesignedPart::SetNeeded(m_pin, m_body);
  EXPECT_EQ(Update(), "");
  m_designed->AddBlock("Lid", {10, 10, 10}, {300, 0, 0}, operand::Added, other);
  m_designed->WorkOn({m_designed->Find("Lid")});
  DesignedPart::SetNeeded(m_boss, other);
  DesignedPart::SetNeeded(base, m_body);
  DesignedPart::SetHeight(m_plate, 10);
  EXPECT_NEAR(UpdatedVolume(), 106000, 1e-6);
}

// The mould needs the body that holds the ghosts. This body needs none of them while they are hidden.
TEST_F(LocalWork, LetsManyGhostsStandOnEachOther) {
  const ZORISpecObject_var mould =
      m_designed->AddBlock("Mould", {50, 50, 10}, {200, 0, 0}, operand::Added, m_designed->AddBody());
  std::vector<ZORISpecObject_var> row{mould};
  while (row.size() <= 30) row.push_back(m_designed->AddBlock("Step", {10, 10, 10}, {0, 0, 0}));
  EXPECT_EQ(Update(), "");
  EXPECT_EQ(Work({m_plate}), S_OK);
  for (std::size_t i = 1; i < row.size(); ++i) DesignedPart::SetNeeded(row[i], In(row[i - 1], prism::Shape));
  DesignedPart::SetNeeded(mould, m_body);
  EXPECT_EQ(Update(), "");  // must not take for ever
}

TEST_F(LocalWork, MarksTheSetsByAllThatTheyHold) {
  EXPECT_EQ(Work({m_outer}, ZORFmGhostActivationPropagation_SelectionGhost), S_OK);
  EXPECT_EQ(Marks(), "some all all");
  EXPECT_EQ(Work({m_pin}, ZORFmGhostActivationPropagation_OnlySelection), S_OK);
  EXPECT_EQ(Marks(), "some some all") << "the boss is still a ghost";
  EXPECT_EQ(m_marked.Size(), 1);

  DesignedPart::MoveInto(m_inner, m_pin);
  EXPECT_EQ(Marks(), "some some some");
  DesignedPart::Remove(m_pin);
  EXPECT_EQ(Marks(), "some all all");
  const ZORISpecObject_var other = m_designed->AddSet();
  DesignedPart::MoveInto(other, m_inner);
  DesignedPart::MoveInto(m_inner, m_plate);
  EXPECT_EQ(Marks(), "some all some");
  DesignedPart::MoveInto(m_outer, other);
  EXPECT_EQ(Marks(), "some some some");
  for (const ZORISpecObject_var& ghost : {m_boss, m_rib}) DesignedPart::Remove(ghost);
  EXPECT_EQ(Marks(), "none none none");
}

// The target's body holds only the pasted set, which holds only a set with a hidden rib.
TEST_F(LocalWork, MarksWhereSetsOfSetsArePasted) {
  const ZORISpecObject_var set = m_designed->AddSet();
  DesignedPart::MoveInto(set, m_inner);
  EXPECT_EQ(Work({m_rib}, ZORFmGhostActivationPropagation_SelectionGhost), S_OK);
  DesignedPart target;
  target.Copy({set}, target.GetBody());
  auto mark = ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_NoGhost;
  ZORIFmGhostStatus_var(target.GetBody())->GetAllAggregatedElementGhostStatus(mark);
  EXPECT_EQ(mark, ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Ghost);
}

// The block that comes into the inner set is no ghost, so the marks around it must change.
TEST_F(LocalWork, MarksWhereSetsAreCopiedFreely) {
  EXPECT_EQ(Work({m_plate}), S_OK);
  EXPECT_EQ(Marks(), "some all all");
  const ZORISpecObject_var set = m_designed->AddSet();
  Add({10, 10, 10}, {0, 0, 100}, set);
  Features selected;
  selected.Append(set);
  const auto made = ZORUdfTemplates::Make("UdfTemplate", "ZORHost.feat", "Free", selected);
  ZORUdfTemplates::InstantiateFree(made, ZORUdfTemplates::Inputs(), m_inner,
                                   ZORMbiPositionForInsertion_Inside);
  EXPECT_EQ(Marks(), "some some some");
}

TEST_F(LocalWork, FreesASetOfTheGhostThatLeavesIt) {
  EXPECT_EQ(Work({m_rib}, ZORFmGhostActivationPropagation_SelectionGhost), S_OK);
  EXPECT_EQ(Marks(), "some some all");
  ZORIDescendants_var(m_outer)->ChangePosition(m_rib, 1);  // the rib lies in the inner set, and stays
  ZORIDescendants_var(m_inner)->Append(m_outer);           // refused, as the inner set lies in the outer one
  EXPECT_EQ(Marks(), "some some all");
  DesignedPart::MoveInto(m_body, m_rib);
  EXPECT_EQ(Marks(), "some none none");
}

// The pin is off, so the body doesn't wait for the base that the pin needs. Local work doesn't change that.
TEST_F(LocalWork, LetsNothingWaitForTheInactive) {
  const ZORISpecObject_var base =
      m_designed->AddBlock("Base", {50, 50, 10}, {200, 0, 0}, operand::Added, m_designed->AddBody());
  DesignedPart::SetNeeded(m_pin, base);
  EXPECT_EQ(Work({m_pin}, ZORFmGhostActivationPropagation_SelectionGhost), S_OK);
  DesignedPart::SetActive(m_pin, false);
  EXPECT_EQ(Work({m_body}), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 117000, 1e-6);
  DesignedPart::SetHeight(base, -1);
  DesignedPart::SetHeight(m_boss, 40);
  EXPECT_NE(Update(), "");
  EXPECT_NEAR(Volume(), 121000, 1e-6);
}

// A visible cap modifies the hidden boss. Then the boss is changed so that it needs the base. The body
// doesn't wait for the base until all is shown again.
TEST_F(LocalWork, LetsNothingWaitForWhatAModifiedGhostHasGotToNeed) {
  const ZORISpecObject_var base =
      m_designed->AddBlock("Base", {50, 50, 10}, {200, 0, 0}, operand::Added, m_designed->AddBody());
  EXPECT_EQ(Work({m_plate}), S_OK);
  DesignedPart::Modify(m_boss, m_designed->AddModifier("Cap", {20, 20, 20}, {10, 10, 10}));
  EXPECT_NEAR(UpdatedVolume(), 108000, 1e-6);
  DesignedPart::SetNeeded(m_boss, base);
  EXPECT_NEAR(UpdatedVolume(), 108000, 1e-6);

  DesignedPart::SetHeight(base, -1);
  DesignedPart::SetHeight(m_plate, 9);
  EXPECT_NE(Update(), "");
  EXPECT_NEAR(Volume(), 98000, 1e-6);
  DesignedPart::SetHeight(base, 10);
  EXPECT_NEAR(UpdatedVolume(), 98000, 1e-6);

  EXPECT_EQ(Work({m_body}), S_OK);
  const int stamp = m_boss->GetUpdateStamp();
  DesignedPart::SetHeight(base, 20);
  EXPECT_EQ(Update(), "");
  EXPECT_NE(m_boss->GetUpdateStamp(), stamp) << "it needs the base again";
}

// A ghost is deleted together with the block behind it. The block before it stays.
TEST_F(LocalWork, LetsAGhostGoWithoutTheBlocksBeforeIt) {
  DesignedPart part;
  const ZORISpecObject_var first = part.AddBlock("First", {10, 10, 10}, {0, 0, 0});
  const ZORISpecObject_var ghost = part.AddBlock("Ghost", {10, 10, 10}, {20, 0, 0});
  const ZORISpecObject_var last = part.AddBlock("Last", {10, 10, 10}, {40, 0, 0});
  part.WorkOn({first, last});
  Features going;
  for (const ZORISpecObject_var& each : {last, ghost}) going.Append(each);
  TrevalonBasicServices::RemoveFeatures(going);
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(), 1000, 1e-6);
}

// A block that is switched off doesn't colour the solid, not even after local work.
TEST_F(LocalWork, LeavesTheInactiveTheirColours) {
  const ZORISpecObject_var colour =
      DesignedPart::Keep(m_designed->Pick(2, {20, 20, 40}), MfFunctionalFeaturization, m_boss);
  DesignedPart::SetNeeded(m_boss, nullptr);
  ZORIProperty_var(colour)->SetProperty("FeatureForColor", CORBAAny());
  TrevalonBasicServices::AppendChild(Attribute(m_boss, prism::Shape).GetFeature(), colour);
  TrevalonBRepServices::MoveBRepFeaturesForColorOnContributions(m_boss);
  const auto isInSolid = [&] { return ZORIContribution_var(FatherOf(colour)) != nullptr; };
  EXPECT_TRUE(isInSolid());
  DesignedPart::SetActive(m_boss, false);
  EXPECT_EQ(Work({m_plate}), S_OK);
  EXPECT_EQ(Work({m_body}), S_OK);
  EXPECT_FALSE(isInSolid());
  DesignedPart::SetActive(m_boss, true);
  EXPECT_TRUE(isInSolid());
}

TEST_F(LocalWork, ChangesNothingForAWrongSelection) {
  const ZORISpecObject_var base =
      m_designed->AddBlock("Base", {50, 50, 10}, {200, 0, 0}, operand::Added, m_designed->AddBody());
  EXPECT_TRUE(Succeeded(Work({m_plate, base})));
  EXPECT_EQ(TakeError(), "0075");
  EXPECT_EQ(Work({m_plate, m_outer}), E_FAIL);
  EXPECT_EQ(Work({}), E_FAIL);
  EXPECT_EQ(m_changed.Size() + m_marked.Size(), 0);
  EXPECT_EQ(Marks(), "none none none");
}

// Designers who import the body lose nothing when another one hides elements of it.
TEST(HiddenElements, KeepWhatAModifierInAnInstanceDoesInImports) {
  for (const BodyType& type : {BodyType(), DressedBody}) {
    SCOPED_TRACE(type.shape);
    DesignedPart frame(type), cover(type), fresh(type);
    const ZORISpecObject_var plate = frame.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}),
                             rib = frame.AddBlock("Rib", {10, 60, 10}, {0, 0, 10}),
                             cap = frame.AddModifier("Cap", {10, 60, 5}, {40, 0, 10});
    DesignedPart::Modify(rib, cap);
    const ZORISpecObject_var capped = frame.Instantiate(DesignedPart::MakeTemplate("Capped rib", {rib, cap}));
    for (const ZORISpecObject_var& each : {cap, rib}) DesignedPart::Remove(each);
    EXPECT_EQ(frame.Update(), "");
    cover.Import(frame.GetBody());
    EXPECT_EQ(cover.Update(), "");
    frame.WorkOn({plate});
    EXPECT_EQ(frame.Update(), "");
    EXPECT_NEAR(frame.GetVolume(), 60000, 1e-6);
    fresh.Import(frame.GetBody());
    const auto expect = [&](double volume) {
      EXPECT_EQ(frame.Update(), "");
      for (DesignedPart* part : {&cover, &fresh}) {
        EXPECT_EQ(part->Update(), "");
        EXPECT_NEAR(part->GetVolume(), volume, 1e-6);
      }
    };
    expect(63000);

    OwnedList<Features> inside;
    ListSpecificationsInInstance(capped, inside);
    for (const ZORISpecObject_var each : inside) {
      DesignedPart::SetHeight(each, 20);
      EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(capped, each), S_OK);
    }
    expect(72000);
    EXPECT_NEAR(frame.GetVolume(), 60000, 1e-6);
    frame.WorkOn({});
    expect(72000);
    EXPECT_NEAR(frame.GetVolume(), 72000, 1e-6);
  }
}

// The instance holds a cap that modifies nothing, and only has its own shape. The cap grows while hidden.
TEST(HiddenElements, ComeBackAsTheyWereChangedInAnInstance) {
  DesignedPart frame;
  const ZORISpecObject_var plate = frame.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}),
                           cap = frame.AddModifier("Cap", {10, 60, 10}, {40, 0, 10}),
                           capped = frame.Instantiate(DesignedPart::MakeTemplate("Caps", {cap}));
  DesignedPart::Remove(cap);
  EXPECT_EQ(frame.Update(), "");
  frame.WorkOn({plate});
  EXPECT_EQ(frame.Update(), "");
  OwnedList<Features> inside;
  ListSpecificationsInInstance(capped, inside);
  const ZORISpecObject_var copy((*inside)[1]);
  DesignedPart::SetHeight(copy, 20);
  EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(capped, copy), S_OK);
  EXPECT_EQ(frame.Update(), "");
  frame.WorkOn({});
  EXPECT_EQ(frame.Update(), "");
  EXPECT_NEAR(frame.GetVolume(), 72000, 1e-6);
}

// The frame's designer hides one element, and makes the plate thicker. Old and new imports of the frame still
// have the hidden element, and follow the plate.
TEST(HiddenElements, StayInImports) {
  struct Case {
    const char* hidden;
    bool isDressed;
  };
  for (const auto& [hidden, isDressed] : {Case{"Slot", false},
                                          {"Cap", false},
                                          {"Rib", true},
                                          {"Chamfer", true},
                                          {"Slot", true},
                                          {"Cap", true}}) {
    SCOPED_TRACE(std::string(hidden) + (isDressed ? " of a dressed body" : ""));
    const BodyType type = isDressed ? DressedBody : BodyType();
    DesignedPart frame(type), cover(type);
    const ZORISpecObject_var plate = frame.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    const ZORISpecObject_var rib = frame.AddBlock("Rib", {10, 60, 10}, {0, 0, 10});
    frame.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
    if (std::string(hidden) == "Cap")
      DesignedPart::Modify(rib, frame.AddModifier("Cap", {10, 60, 20}, {0, 0, 10}));
    EXPECT_EQ(frame.Update(), "");
    if (isDressed) frame.AddChamfer("Chamfer", frame.Pick(1, {50, 60, 10}), 2);
    EXPECT_EQ(frame.Update(), "");
    cover.Import(frame.GetBody());
    const auto expect = [&] {
      EXPECT_EQ(frame.Update(), "");
      EXPECT_EQ(cover.Update(), "");
      EXPECT_TRUE(cover.TakeFailures().empty());
    };
    expect();
    const double whole = frame.GetVolume();
    std::vector<ZORISpecObject_var> shown;
    for (const ZORISpecObject_var& each : frame.ListSpecifications()) {
      if (!(each == frame.Find(hidden))) shown.push_back(each);
    }
    frame.WorkOn(shown);
    expect();
    EXPECT_GT(std::abs(frame.GetVolume() - whole), 100);
    EXPECT_NEAR(cover.GetVolume(), whole, 1e-6);
    DesignedPart::SetCorner(frame.Find("Plate"), {0, 0, -1});
    DesignedPart::SetHeight(plate, 11);
    expect();
    EXPECT_NEAR(cover.GetVolume(), whole + 5600, 1e-6) << "the rest is followed";
    DesignedPart fresh(type);
    fresh.Import(frame.GetBody());
    EXPECT_EQ(fresh.Update(), "");
    EXPECT_NEAR(fresh.GetVolume(), whole + 5600, 1e-6);
    frame.WorkOn({});
    expect();
    EXPECT_EQ(fresh.Update(), "");
    for (const DesignedPart* part : {&cover, &fresh}) EXPECT_NEAR(part->GetVolume(), frame.GetVolume(), 1e-6);
  }
}

TEST(HiddenElements, StayInCopiedFaces) {
  DesignedPart frame, cover;
  const ZORISpecObject_var plate = frame.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}),
                           rib = frame.AddBlock("Rib", {10, 60, 10}, {0, 0, 10});
  EXPECT_EQ(frame.Update(), "");
  ZORISpecObject_var face;
  EXPECT_EQ(
      TrevalonImportServices::ImportBRepAccess(frame.Pick(2, {5, 30, 20}), cover.GetBody(), &face.Receive()),
      S_OK);
  frame.WorkOn({plate});
  for (const double height : {20, 30}) {
    DesignedPart::SetHeight(rib, height);
    EXPECT_EQ(frame.Update(), "");
    EXPECT_EQ(cover.Update(), "");
    ZORBody_var sheet;
    TrevalonGNServices::GetBody(face, sheet);
    EXPECT_NEAR(Measure(*sheet->GetShape()).centre.z, 10 + height, 1e-6);
  }
}

TEST(HiddenElements, CutTheirNewEdgeInImports) {
  DesignedPart frame(DressedBody), cover(DressedBody);
  const ZORISpecObject_var plate = frame.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  EXPECT_EQ(frame.Update(), "");
  const ZORISpecObject_var chamfer = frame.AddChamfer("Chamfer", frame.Pick(1, {50, 60, 10}), 2);
  cover.Import(frame.GetBody());
  const auto expect = [&](double volume) {
    for (DesignedPart* const each : {&frame, &cover}) EXPECT_EQ(each->Update(), "");
    EXPECT_NEAR(cover.GetVolume(), volume, 1e-6);
  };
  frame.WorkOn({plate});
  expect(60000 - 200);
  DesignedPart::SetEdge(chamfer, frame.Pick(1, {0, 30, 10}));
  expect(60000 - 120);
}

// The slot is hidden only from its designer. Others see it, so the chamfers of their import have shorter
// edges. This mustn't change what the designer sees.
TEST(HiddenElements, LeaveTheChamfersThatAreShownToTheirDesigner) {
  DesignedPart frame(DressedBody), cover(DressedBody);
  const ZORISpecObject_var plate = frame.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  frame.AddBlock("Slot", {20, 10, 30}, {40, -5, -5}, operand::Removed);
  frame.WorkOn({plate});
  EXPECT_EQ(frame.Update(), "");
  const ZORISpecObject_var chamfer = frame.AddChamfer("Chamfer", frame.Pick(1, {50, 0, 10}), 2);
  DesignedPart::SetActive(chamfer, false);
  EXPECT_EQ(frame.Update(), "");
  frame.AddChamfer("Second", frame.Pick(1, {50, 0, 10}), 3);
  EXPECT_EQ(frame.Update(), "");
  DesignedPart::SetActive(chamfer, true);
  const std::string trouble = frame.Update();
  EXPECT_NE(trouble.find("The edge isn't there any more"), trouble.npos);
  cover.Import(frame.GetBody());
  EXPECT_EQ(cover.Update(), "");
  EXPECT_EQ(frame.Update(), trouble);
}

// While the rib is hidden, it moves away, and another block takes the place where the chamfer was cut.
TEST(HiddenElements, MoveWithTheirChamferInImports) {
  DesignedPart frame(DressedBody), cover(DressedBody);
  const ZORISpecObject_var plate = frame.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}),
                           rib = frame.AddBlock("Rib", {10, 60, 10}, {0, 0, 10}),
                           other = frame.AddBlock("Other", {10, 60, 10}, {50, 0, 10});
  EXPECT_EQ(frame.Update(), "");
  frame.AddChamfer("Chamfer", frame.Pick(1, {0, 30, 20}), 2);
  cover.Import(frame.GetBody());
  const auto expect = [&] {
    for (DesignedPart* const each : {&frame, &cover}) EXPECT_EQ(each->Update(), "");
    EXPECT_NEAR(cover.GetVolume(), 72000 - 120, 1e-6);
  };
  expect();
  frame.WorkOn({plate});
  expect();
  DesignedPart::SetCorner(rib, {50, 0, 10});
  DesignedPart::SetCorner(other, {0, 0, 10});
  expect();
  frame.WorkOn({});
  expect();
}

// The frame's designer has hidden the rib, and reads nothing when it can't be built. Those who import the
// frame read of the failure, and keep the last good shape.
TEST(HiddenElements, ThatCantBeBuiltLeaveImportsAsTheyAre) {
  DesignedPart frame, cover;
  const ZORISpecObject_var plate = frame.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}),
                           rib = frame.AddBlock("Rib", {10, 60, 10}, {0, 0, 10});
  cover.Import(frame.GetBody());
  const auto expect = [&](double height, std::size_t failures, double volume) {
    DesignedPart::SetHeight(rib, height);
    EXPECT_EQ(frame.Update(), "");
    ZORFeatureContainer* const features = ZORFeature::Behind(frame.GetPart())->GetContainer();
    features->SetModified(false);
    EXPECT_EQ(cover.Update(), "");
    const std::vector<std::string> told = cover.TakeFailures();
    EXPECT_EQ(told.size(), failures);
    for (const std::string& failure : told) EXPECT_NE(failure.find("\"Part!Rib\" is in error"), failure.npos);
    EXPECT_NEAR(cover.GetVolume(), volume, 1e-6);
    EXPECT_TRUE(frame.IsUpToDate());
    EXPECT_FALSE(features->IsModified()) << "only others look";
  };
  expect(10, 0, 66000);
  frame.WorkOn({plate});
  expect(20, 0, 72000);
  expect(-1, 1, 72000);
  const std::string reason = ReasonOf([&] { cover.Import(frame.GetBody(), cover.AddBody(), false); });
  EXPECT_NE(reason.find("\"Rib\" can't be computed"), reason.npos)
      << "nothing would be taken later: " << reason;
  expect(30, 0, 78000);
}

}  // namespace
