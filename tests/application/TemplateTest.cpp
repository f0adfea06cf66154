// Features of the designer's own: a template, and what is made of it.
#include <functional>

#include "Ancestors.h"
#include "Attribute.h"
#include "CORBAAny.h"
#include "Designer.h"
#include "OwnedList.h"
#include "ResultsToConnect.h"
#include "TrevalonCCPServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonServices.h"
#include "TrevalonUDFServices.h"
#include "ZORBody.h"
#include "ZORFace.h"
#include "ZORFmSearch.h"
#include "ZORIBRepAccess.h"
#include "ZORIContribution.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalSet.h"
#include "ZORIInstance.h"
#include "ZORIMove.h"
#include "ZORIProperty.h"
#include "ZORIUdfFeatureInstancePrivate.h"
#include "ZORKeshValue.h"
#include "ZORMathTransformation.h"
#include "ZORMfFeaturization.h"
#include "ZORMfGNServices.h"
#include "ZORUdfTemplates.h"

namespace {

// The fixture behind these tests. Each test designs blocks on a plate, makes a template of some of
// them, places instances or free copies, and compares the updated volume with one worked out by
// hand. The originals are often removed first, so that what is measured comes from the copies
// alone. Where something must be refused, the tests look at the reason given and at the number of
// features, which must stay as it was.
class Templates : public Designer {
 protected:
  // Positions count from 1 and follow the order in which the blocks were handed to MakeTemplate.
  // For a template of {pad, drill}, 1 gives the pad in the instance and 2 the drill. What comes
  // back is the piece inside this one instance, not the block that the template was made of.
  static ZORISpecObject_var Inside(const ZORISpecObject_var& instance, int position) {
    OwnedList<ZORListValZORBaseUnknown_var> components;
    ZORIUdfFeatureInstancePrivate_var(instance)->GetComponents(components.Receive());
    return components[position];
  }
  // Moves an instance with all that it holds.
  static void MoveAlong(const ZORISpecObject_var& instance, double x) {
    // The first nine numbers are the identity matrix, so nothing is turned or scaled. The last
    // three are the shift, here along x alone.
    const double coefficients[] = {1, 0, 0, 0, 1, 0, 0, 0, 1, x, 0, 0};
    EXPECT_EQ(ZORIMove_var(instance)->Move(ZORMathTransformation(coefficients)), S_OK);
  }
  // Makes a template that gives free features: copies without an instance around them.
  static ZORISpecObject_var MakeFree(const std::vector<ZORISpecObject_var>& features) {
    // The order of the selection matters to callers, which take the copies by their position, as
    // in parts[1] for the first one.
    ZORListValZORBaseUnknown_var selection;
    for (const ZORISpecObject_var& feature : features) selection.Append(feature);
    return ZORUdfTemplates::Make("UdfTemplate", "ZORHost.feat", "Free", selection);
  }
  // Returns one entry for each top feature placed, counted from 1. A set counts once, whatever it
  // holds. The destination is a neighbour for Before and After, but the holder itself for Inside.
  static ZORListValZORISpecObject_var InstantiateFree(
      const ZORISpecObject_var& made, const ZORISpecObject_var& destination,
      ZORMbiPositionForInsertion position = ZORMbiPositionForInsertion_After) {
    return ZORUdfTemplates::InstantiateFree(made, ZORUdfTemplates::Inputs(), destination, position);
  }
  double UpdatedVolume() {
    // The volume is read after the update, since changes before it have not reached the shape yet.
    // An empty string from Update means that nothing failed, so a failing update is reported here
    // as well as through a wrong volume.
    EXPECT_EQ(Update(), "");
    return Volume();
  }

  // GoogleTest constructs a new fixture for each test, so each one starts with its own plate of
  // 100 x 60 x 10 = 60000. Its top is at z = 10, and blocks that start there stand on it without
  // overlapping it.
  const ZORISpecObject_var m_base = Add({100, 60, 10}, {0, 0, 0});
};

// A block in the first instance is changed. This must not build the second instance anew.
TEST_F(Templates, CanBeInstantiatedTwice) {
  const auto pad = Add({20, 20, 10}, {10, 20, 10});
  // The drill runs from z = 0 to 20, through the plate and the pad. It takes 1000 from each, so
  // pad and drill together add 4000 - 2000 = 2000.
  const auto drill = Remove({10, 10, 20}, {15, 25, 0});
  auto boss = DesignedPart::MakeTemplate("Boss", {pad, drill});
  DesignedPart::Remove(pad);
  DesignedPart::Remove(drill);
  EXPECT_NEAR(UpdatedVolume(), 60000, 1e-6);  // a template does nothing itself

  auto first = m_designed->Instantiate(boss);
  auto second = m_designed->Instantiate(boss);
  // Without this shift both instances would fill the same space and the volume would show just one
  // of them. Apart, they give 60000 + 2 * 2000 = 64000.
  MoveAlong(second, 50);
  EXPECT_NEAR(UpdatedVolume(), 64000, 1e-6);

  for (const double height : {20., 30.}) {  // before and after the document was closed
    int before = 0, after = 0;
    // The stamp of the second instance is taken before the first one is changed. If it is the same
    // after the update, the second was not built again.
    TrevalonBasicServices::GetUpdateStamp(second, before);
    const auto changed = Inside(first, 1);
    SetHeight(changed, height);
    // The block was changed from outside, so the instance around it has to be told before the
    // update.
    EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(first, changed), S_OK);
    // With a height of 20 the pad has 8000, less 2000 for the drill, and the second instance adds
    // 2000. That is 60000 + 8000, or 400 for each unit of height.
    EXPECT_NEAR(UpdatedVolume(), 60000 + 400 * height, 1e-6);
    TrevalonBasicServices::GetUpdateStamp(second, after);
    EXPECT_EQ(before, after);

    // The names are read before the document is closed, as the objects have to be looked up again
    // in the one that is opened. The second round of the loop then works on what was loaded.
    const auto firstName = first->GetName(), secondName = second->GetName();
    Reopen();
    EXPECT_TRUE(m_designed->IsUpToDate());
    EXPECT_NEAR(Volume(), 60000 + 400 * height, 1e-6);
    first = Find(firstName);
    second = Find(secondName);
  }

  // The template too is fetched from the reopened part, and there must be exactly one. The last
  // height was 30, which gave 72000, and a third instance between the other two adds 2000.
  OwnedList<ZORListValZORBaseUnknown_var> templates;
  EXPECT_EQ(TrevalonUDFServices::GetListOfFunctionalUDFs(m_part, templates.Receive()), S_OK);
  ASSERT_EQ(templates.Size(), 1);
  MoveAlong(m_designed->Instantiate(templates[1]), 25);
  EXPECT_NEAR(UpdatedVolume(), 74000, 1e-6);
}

TEST_F(Templates, GiveInstancesThatNothingIsTakenOutOf) {
  const auto instance =
      m_designed->Instantiate(DesignedPart::MakeTemplate("Boss", {Add({20, 20, 10}, {10, 20, 10})}));
  // The piece is offered to the body, to a set and to a new body. Each time the refusal must name
  // the instance that holds it, and the piece must still have that instance as its father.
  const auto piece = Inside(instance, 1);
  for (const ZORISpecObject_var& place :
       {ZORISpecObject_var(m_body), m_designed->AddSet(), m_designed->AddBody()}) {
    SCOPED_TRACE(testing::PrintToString(place));
    const std::string reason = ReasonOf([&] { DesignedPart::MoveInto(place, piece); });
    EXPECT_NE(reason.find(instance->GetDisplayName().GetText()), std::string::npos) << reason;
    EXPECT_EQ(FatherOf(piece), instance);
  }
}

TEST_F(Templates, GiveInstancesWhoseFacesAreColoured) {
  const auto instance =
      m_designed->Instantiate(DesignedPart::MakeTemplate("Boss", {Add({20, 20, 10}, {10, 20, 10})}));
  EXPECT_EQ(Update(), "");
  // Picks the top face of the block, at its centre. Keep makes a feature of the face and lets the
  // plate need it, and the next step takes that need away again, so that the face can serve as a
  // coloured one.
  const ZORISpecObject_var colour =
      DesignedPart::Keep(m_designed->Pick(2, {20, 30, 20}), MfFunctionalFeaturization, m_base);
  DesignedPart::SetNeeded(m_base, nullptr);
  ZORIProperty_var(colour)->SetProperty("FeatureForColor", CORBAAny());
  std::vector<BroughtResult> brought;
  // The face has to hang below a contribution of the instance, so these are read first. Stopping
  // here on failure keeps the next line from working with an empty list.
  ASSERT_EQ(ReadContributions(instance, ZORFmSearch_Std, brought), S_OK);
  ASSERT_EQ(TrevalonBasicServices::AppendChild(brought.at(0).contribution, colour), S_OK);
  for (const bool isOn : {false, true}) {
    DesignedPart::SetActive(instance, isOn);
    // While the instance is off, the father of the coloured face is no contribution. Once the
    // instance is on again, the face must be back below one. Losing it on the way would show here.
    EXPECT_EQ(ZORIContribution_var(FatherOf(colour)) != nullptr, isOn);
  }
  EXPECT_EQ(ReasonOf([&] { m_designed->Copy({instance}); }), "");
}

TEST_F(Templates, GiveInstancesThatAreDeletedAsAWhole) {
  const auto set = m_designed->AddSet();
  Add({20, 20, 10}, {10, 20, 10}, set);
  const auto instance =
      m_designed->Instantiate(DesignedPart::MakeTemplate("Bosses", {Add({20, 20, 10}, {50, 20, 10}), set}));
  const auto piece = Inside(instance, 1), innerSet = Inside(instance, 2);
  // This block lies two levels down, in a set within the instance. It shows that the protection
  // reaches deeper than the direct pieces.
  const ZORISpecObject_var innerPiece = ZORIDescendants_var(innerSet)->GetChildAtPosition(1);
  for (const auto& inner : {piece, innerSet, innerPiece}) {
    SCOPED_TRACE(testing::PrintToString(inner));
    EXPECT_NE(ReasonOf([&] { DesignedPart::Remove(inner); }), "");
    EXPECT_NE(ReasonOf([&] { DesignedPart::Cut({inner}); }), "");
    // A refusal is not enough: the piece must also still exist after both attempts.
    EXPECT_FALSE(inner->IsNull());
  }
  // Deleting the instance itself is allowed and takes along even the block in the inner set.
  DesignedPart::Remove(instance);
  EXPECT_TRUE(innerPiece->IsNull());
}

TEST_F(Templates, GiveInstancesThatTakeAlongWhatChangedItsOperand) {
  const auto other = m_designed->AddBody();
  // The pad has 4000, and the peg of 2000 overlaps it by 1000. Added, the two give 4000 + 2000 -
  // 1000 = 5000, and with the peg removed from the pad 4000 - 1000 = 3000. The volume in each case
  // belongs to the operand after the change.
  for (const auto& [before, after, volume] :
       {std::tuple(operand::Removed, operand::Added, 5000), {operand::Added, operand::Removed, 3000}}) {
    const auto pad = Add({20, 20, 10}, {10, 20, 10});
    const auto peg = m_designed->AddBlock("Peg", {10, 10, 20}, {15, 25, 10}, before);
    const auto instance = m_designed->Instantiate(DesignedPart::MakeTemplate("Boss", {pad, peg}));
    for (const ZORISpecObject_var& block : {pad, peg}) DesignedPart::Remove(block);
    // The two results sum to 8000, so 68000 - volume is what the operand before the change gives:
    // 63000 in the first round, 65000 in the second.
    EXPECT_NEAR(UpdatedVolume(), 68000 - volume, 1e-6);
    const auto changed = Inside(instance, 2);
    SetOperand(changed, after);
    EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(instance, changed), S_OK);
    // Switching off and on again must bring back the changed operand, not the one that the
    // template had.
    for (const bool isOn : {true, false, true}) {
      DesignedPart::SetActive(instance, isOn);
      EXPECT_NEAR(UpdatedVolume(), isOn ? 60000 + volume : 60000, 1e-6) << after;
    }
    // In the other body there is no plate, so the instance must give its own volume there and
    // leave the first body at 60000.
    DesignedPart::MoveInto(other, instance);
    EXPECT_NEAR(UpdatedVolume(), 60000, 1e-6) << after;
    EXPECT_NEAR(m_designed->GetVolume(other), volume, 1e-6) << after;
    // The next round expects to start from the bare plate.
    DesignedPart::Remove(instance);
  }
}

TEST_F(Templates, GiveInstancesThatNothingIsPutInto) {
  const ZORISpecObject_var set = m_designed->AddSet();
  Add({20, 20, 10}, {10, 20, 10}, set);
  m_designed->Instantiate(DesignedPart::MakeTemplate("Boss", {set}));
  DesignedPart::Remove(set);
  // The block is taken by its position in the list of specifications, and its father should be the
  // set inside the instance. This depends on what is listed before it, so the assertion below
  // stops the test if the father is no set.
  const ZORISpecObject_var place = FatherOf(m_designed->ListSpecifications()[3]),
                           slot = Remove({10, 10, 20}, {50, 20, 0});
  ASSERT_TRUE(ZORIFunctionalSet_var(place));
  // Moving, copying and adding into the inner set are each refused. Equal counts afterwards show
  // that no half-made copy or block was left behind.
  const int before = CountFeatures();
  const std::string reason = ReasonOf([&] { DesignedPart::MoveInto(place, slot); });
  EXPECT_NE(reason.find(std::string(slot->GetDisplayName().GetText()) + "\" can't be put in"),
            std::string::npos)
      << reason;
  EXPECT_NE(ReasonOf([&] { m_designed->Copy({slot}, place); }), "");
  EXPECT_NE(ReasonOf([&] { Add({10, 10, 20}, {80, 20, 10}, place); }), "");
  EXPECT_EQ(CountFeatures(), before);
  // The slot stays where it was and cuts 1000 out of the plate, while the instance adds 4000:
  // 60000 + 4000 - 1000 = 63000.
  EXPECT_NEAR(UpdatedVolume(), 63000, 1e-6);
}

TEST_F(Templates, GiveInstancesWhosePiecesStayModifiedInCopiesOfTheBody) {
  const auto boss = Add({20, 20, 30}, {10, 20, 10});
  const auto instance = m_designed->Instantiate(DesignedPart::MakeTemplate("Boss", {boss}));
  DesignedPart::Remove(boss);
  // The modifier gives its own shape in place of the block of 12000 inside the instance. The pin
  // has 1000, which leaves 61000.
  DesignedPart::Modify(Inside(instance, 1), m_designed->AddModifier("Pin", {10, 10, 10}, {50, 20, 10}));
  EXPECT_NEAR(UpdatedVolume(), 61000, 1e-6);
  // The copied body has to keep the link between its own piece and its own modifier. If it were
  // lost, the block of 12000 would show again in the copy.
  const auto copies = m_designed->Copy({m_body});
  EXPECT_NEAR(UpdatedVolume(), 61000, 1e-6);
  EXPECT_NEAR(m_designed->GetVolume(copies.at(0)), 61000, 1e-6);
}

TEST_F(Templates, AreUsedWhateverTheSwitchForInnerElementsSays) {
  // The switch is off while the template is made, instantiated and moved. It is set through a
  // static call and not held by the fixture, so it must be turned on again before the test ends,
  // or later tests would run without it.
  TrevalonDynamicFlagsServices::SetWithInternalCFEForDebug(FALSE);
  const auto boss = DesignedPart::MakeTemplate("Boss", {Add({20, 20, 10}, {10, 20, 10})});
  MoveAlong(m_designed->Instantiate(boss), 50);
  TrevalonDynamicFlagsServices::SetWithInternalCFEForDebug(TRUE);
  // The original block was not removed here, so it counts beside the moved instance: 60000 + 2 *
  // 4000.
  EXPECT_NEAR(UpdatedVolume(), 68000, 1e-6);
}

TEST_F(Templates, AndTheirInstancesGoIntoEmptyBodies) {
  const auto made = DesignedPart::MakeTemplate("Pad", {Add({20, 20, 10}, {10, 20, 10})});
  const auto first = m_designed->AddBody(), second = m_designed->AddBody();
  // The instance is made in the first body and copied into the second. The next line copies the
  // second body whole, which gives the last one in the list. All three must hold the same 4000.
  m_designed->Copy({m_designed->Instantiate(made, first)}, second);
  m_designed->Copy({second});
  EXPECT_EQ(Update(), "");
  for (const auto& body : {first, second, m_designed->ListBodies().back()})
    EXPECT_NEAR(m_designed->GetVolume(body), 4000, 1e-6);
}

TEST_F(Templates, GiveInstancesThatFollowTheirActivityParameter) {
  const auto pad = Add({20, 20, 10}, {10, 20, 10});
  const auto instance = m_designed->Instantiate(DesignedPart::MakeTemplate("Pad", {pad}));
  DesignedPart::Remove(pad);
  for (const bool isActive : {false, true}) {
    // Here the instance is switched through its parameter instead of SetActive, and the shape must
    // follow in the same way.
    ZORIInstance_var(instance)->SetValue("Activity", ZORKeshValue::OfBoolean(isActive));
    EXPECT_NEAR(UpdatedVolume(), isActive ? 64000 : 60000, 1e-6);
  }
}

TEST_F(Templates, GiveInstancesThatComeBackWholeInASetThatIsOff) {
  const auto set = m_designed->AddSet(), pad = Add({20, 20, 10}, {10, 20, 10});
  const auto drill = Remove({10, 10, 20}, {15, 25, 0});
  const auto instance = m_designed->Instantiate(DesignedPart::MakeTemplate("Boss", {pad, drill}), set);
  // The original blocks go, so what remains on the plate is the instance in the set.
  for (const auto& each : {pad, drill}) DesignedPart::Remove(each);
  DesignedPart::SetActive(Inside(instance, 2), false);  // the drill itself is off, and stays so
  EXPECT_NEAR(UpdatedVolume(), 64000, 1e-6);
  // Switching off the set takes the instance with it, although the instance was not switched off
  // by itself.
  TrevalonServices::ActivateOrDeactivateComponent(set, FALSE, TRUE, FALSE);
  EXPECT_NEAR(UpdatedVolume(), 60000, 1e-6);
  // Switching on the instance must work though its set was switched off. The pad comes back with
  // 4000, and 64000 proves that the drill stayed off, as with it the volume would be 62000.
  DesignedPart::SetActive(instance, true);
  EXPECT_NEAR(UpdatedVolume(), 64000, 1e-6);
}

// An import of the body has a piece for each block in the instance.
TEST_F(Templates, GiveInstancesThatAreFollowedAsAWhole) {
  const auto pad = Add({20, 20, 10}, {10, 20, 10});
  const auto drill = Remove({10, 10, 20}, {15, 25, 0});
  const auto instance = m_designed->Instantiate(DesignedPart::MakeTemplate("Boss", {pad, drill}));
  DesignedPart::Remove(pad);
  DesignedPart::Remove(drill);
  DesignedPart importing;
  importing.Import(m_body);
  // The source is updated before the part that imports from it, since the import reads the
  // finished shape. Both must then give the same volume.
  const auto expect = [&](double volume) {
    EXPECT_NEAR(UpdatedVolume(), volume, 1e-6);
    EXPECT_EQ(importing.Update(), "");
    EXPECT_NEAR(importing.GetVolume(), volume, 1e-6);
  };
  expect(62000);
  DesignedPart::SetActive(instance, false);
  expect(60000);
  DesignedPart::SetActive(instance, true);
  expect(62000);
  // The modifier of 1000 replaces the instance as a whole. The hole that the drill made in the
  // plate closes too, so the result is 60000 + 1000 and not 59000 + 1000.
  const auto modifier = m_designed->AddModifier("", {10, 10, 10}, {10, 20, 10});
  DesignedPart::Modify(instance, modifier);
  expect(61000);
  DesignedPart::SetActive(modifier, false);  // the pad and its hole come back
  expect(62000);
}

TEST_F(Templates, GiveInstancesWhoseSetsAreFollowed) {
  const auto ribs = m_designed->AddSet();
  Add({10, 10, 10}, {0, 0, 10}, ribs);
  const auto instance = m_designed->Instantiate(DesignedPart::MakeTemplate("Ribs", {ribs}));
  ZORListValZORISpecObject_var inside;
  // The first piece of the instance is the set, and its direct children are the blocks in it. So
  // inside[1] is the one rib, of 1000.
  ZORIDescendants_var(Inside(instance, 1))->GetDirectChildren("ZORIFunctionalSpecification", inside);
  EXPECT_EQ(Update(), "");
  DesignedPart importing;
  // Just the set within the instance is imported, neither the instance nor the original ribs. Its
  // volume must therefore fall to 0 when its one block is off.
  importing.Import(Inside(instance, 1));
  EXPECT_EQ(importing.Update(), "");
  for (const bool isActive : {false, true}) {
    DesignedPart::SetActive(inside[1], isActive);
    TrevalonUDFServices::ManageUdfFuncSpecForParamChange(instance, inside[1]);
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(importing.Update(), "");
    EXPECT_NEAR(importing.GetVolume(), isActive ? 1000 : 0, 1e-6);
  }
}

TEST_F(Templates, GiveInstancesThatMayBeBrokenAsLongAsTheyAreGhosts) {
  const auto pad = Add({20, 20, 10}, {10, 20, 10});
  const auto instance = m_designed->Instantiate(DesignedPart::MakeTemplate("Pad", {pad}));
  DesignedPart::Remove(pad);
  EXPECT_NEAR(UpdatedVolume(), 64000, 1e-6);
  const auto inside = Inside(instance, 1);
  // A height of -1 can't be built, so an update that reaches this block has to fail.
  SetHeight(inside, -1);
  TrevalonUDFServices::ManageUdfFuncSpecForParamChange(instance, inside);
  // With work limited to the plate, the instance is a ghost. The update must succeed and leave the
  // plate alone, in spite of the bad height.
  m_designed->WorkOn({m_base});
  EXPECT_NEAR(UpdatedVolume(), 60000, 1e-6);
  // An empty selection ends the limit. The instance is built again and its fault is reported,
  // until a valid height of 20 gives 20 * 20 * 20 = 8000.
  m_designed->WorkOn({});
  EXPECT_NE(Update(), "");
  SetHeight(inside, 20);
  TrevalonUDFServices::ManageUdfFuncSpecForParamChange(instance, inside);
  EXPECT_NEAR(UpdatedVolume(), 68000, 1e-6);
}

TEST_F(Templates, GiveWholeInstancesOfWhatIsHidden) {
  const auto set = m_designed->AddSet(), plate = Add({50, 20, 10}, {0, 100, 0}, set);
  const auto hole = Remove({10, 10, 10}, {0, 100, 0}, set);
  EXPECT_EQ(Update(), "");
  // Working on the plate hides the hole that comes after it. The templates are made in this state
  // and must still take the hole along.
  m_designed->WorkOn({plate});
  EXPECT_EQ(Update(), "");
  for (const bool isHoleAlone : {false, true}) {
    SCOPED_TRACE(isHoleAlone);
    const auto made = DesignedPart::MakeTemplate("Plate", {isHoleAlone ? hole : set});
    DesignedPart other;
    // The hole alone has nothing to cut in an empty part, so the plate is added there by hand.
    // Either way the result is 10000 - 1000 = 9000.
    if (isHoleAlone) other.AddBlock("Plate", {50, 20, 10}, {0, 100, 0});
    other.Instantiate(made);
    EXPECT_EQ(other.Update(), "");
    EXPECT_NEAR(other.GetVolume(), 9000, 1e-6);
  }
  m_designed->Instantiate(DesignedPart::MakeTemplate("Plate", {set}));
  // The originals go, so the 9000 on top of the base come from the instance, which was made while
  // the hole was hidden.
  DesignedPart::Remove(set);
  m_designed->WorkOn({});
  EXPECT_NEAR(UpdatedVolume(), 69000, 1e-6);
}

TEST_F(Templates, AskForWhatTheirBlocksNeed) {
  const auto pad = Add({20, 20, 10}, {10, 20, 10});
  const auto other = Add({10, 10, 10}, {80, 40, 10});
  DesignedPart::SetNeeded(pad, m_base);
  const auto made = DesignedPart::MakeTemplate("Pad", {pad});
  const auto inputs = ZORUdfTemplates::GetInputs(made);
  ASSERT_EQ(inputs.Size(), 1);
  EXPECT_EQ(inputs[1], m_base);
  // Without a given input the instance falls back on the block that the original needed. The next
  // line gives another block, which must take its place.
  EXPECT_EQ(In(Inside(m_designed->Instantiate(made), 1), "Needs"), m_base);
  EXPECT_EQ(In(Inside(m_designed->Instantiate(made, {}, {other}), 1), "Needs"), other);
  EXPECT_EQ(Update(), "");

  // A block can also depend on another through a formula. Whichever attribute follows the plate,
  // the plate must turn up among the inputs of the template.
  for (const char* name : {prism::Height, prism::Profile, prism::Placement}) {
    const auto lid = Add({10, 10, 10}, {60, 40, 10});
    const Attribute own(lid, name), followed(m_base, name);
    EXPECT_EQ(own.access->SetValuatingAttribute(own.key, m_base, followed.key), S_OK);
    EXPECT_TRUE(ZORUdfTemplates::GetInputs(DesignedPart::MakeTemplate("Lid", {lid})).Locate(m_base)) << name;
  }
}

// The post is as high as the leader, so its template has the leader as an input. The designer may choose
// another block instead. What the template can't take is refused by name.
TEST_F(Templates, TakeTheInputsThatTheyAreGivenOrRefuseThem) {
  const auto leader = Add({5, 5, 14}, {0, 0, 10}), chosen = Add({5, 5, 30}, {10, 0, 10});
  const auto post = Add({7, 5, 1}, {20, 0, 10}), set = m_designed->AddSet(), body = m_designed->AddBody();
  const Attribute height(post, prism::Height), followed(leader, prism::Height);
  EXPECT_EQ(height.access->SetValuatingAttribute(height.key, leader, followed.key), S_OK);
  const auto posts = DesignedPart::MakeTemplate("Post", {post}), free = MakeFree({post});
  m_designed->Instantiate(posts, body, {chosen});
  // The post measures 7 x 5, and its height follows the chosen block instead of the leader. It
  // gives 1050 for 30 and 1400 for 40, so the link is kept after the instance is made and is not
  // just a copied value.
  for (const double given : {30., 40.}) {
    SetHeight(chosen, given);
    EXPECT_EQ(Update(), "");
    EXPECT_NEAR(m_designed->GetVolume(body), 7 * 5 * given, 1e-6);
  }

  // The height of the post still follows the leader, so needing the plate as well makes two
  // inputs. Once the post needs the leader instead, both links lead to the same block. The
  // templates are made between these changes to differ in what they ask for.
  DesignedPart::SetNeeded(post, m_base);
  const auto needingTwo = DesignedPart::MakeTemplate("Needing two", {post});
  DesignedPart::SetNeeded(post, leader);
  const auto needing = DesignedPart::MakeTemplate("Needing", {post});
  // The leader depends on no other block, so this template asks for nothing, and any block given
  // to it is one too many.
  const auto plain = DesignedPart::MakeTemplate("Plain", {leader});
  const std::vector<ZORISpecObject_var> twice{chosen, chosen};
  ZORUdfTemplates::Inputs noBlock;
  noBlock.Append(set);
  const std::pair<ZORISpecObject_var, std::function<void()>> cases[] = {
      {set, [&] { m_designed->Instantiate(posts, body, {set}); }},
      {set,
       [&] { ZORUdfTemplates::InstantiateFree(free, noBlock, m_base, ZORMbiPositionForInsertion_After); }},
      {chosen, [&] { m_designed->Instantiate(plain, body, {chosen}); }},
      // The chosen block lies in another body than the new instance, which would lose its link to the block.
      {chosen, [&] { m_designed->Instantiate(needingTwo, body, twice); }},
      {chosen, [&] { m_designed->Instantiate(needing, body, {chosen}); }}};
  for (const auto& [refused, step] : cases) {
    // Counted anew for each case, so that a feature left behind by one refusal is blamed on the
    // right step.
    const int before = CountFeatures();
    const std::string cause =
        "\"" + std::string(refused->GetDisplayName().GetText()) + "\" can't be an input";
    EXPECT_NE(ReasonOf(step).find(cause), std::string::npos) << cause;
    EXPECT_EQ(CountFeatures(), before);
  }
}

TEST_F(Templates, UseTheEdgesOfTheBlocksThatAreChosen) {
  const auto left = Add({20, 20, 10}, {10, 20, 10}), right = Add({20, 20, 10}, {50, 20, 10});
  const auto user = Add({1, 1, 1}, {0, 0, 10});
  EXPECT_EQ(Update(), "");
  // Picks the edge where the right side of the left block, at x = 30, meets the plate. It is kept
  // as an intersection, and the small user block needs it.
  DesignedPart::Keep(m_designed->Pick(1, {30, 30, 10}), MfFeaturizeIntersection, user);
  const auto made = DesignedPart::MakeTemplate("Weld", {user});
  // Inputs are matched by position, so the list from GetInputs is copied in its order and just the
  // left block is replaced by the right one.
  std::vector<ZORISpecObject_var> inputs;
  for (const ZORISpecObject_var& input : ZORUdfTemplates::GetInputs(made))
    inputs.push_back(input == left ? right : input);
  const auto instance = m_designed->Instantiate(made, {}, inputs);
  EXPECT_EQ(Update(), "");
  const auto edges = DesignedPart::FindEdges(In(Inside(instance, 1), "Needs"));
  ASSERT_EQ(edges.size(), 1U);
  // The right block reaches from x = 50 to 70, so the same edge is now found at x = 70 instead of
  // 30.
  EXPECT_NEAR(edges[0].first.x, 70, 1e-6);
}

TEST_F(Templates, ComeToTheirPlaceAmongTheBlocks) {
  const auto pad = Add({20, 20, 10}, {10, 20, 10});
  const auto made = DesignedPart::MakeTemplate("Pad", {pad});
  const auto place = [&](const ZORISpecObject_var& feature) {
    return ZORIDescendants_var(FatherOf(m_base))->GetPosition(feature);
  };
  // Both positions must put the instance directly behind the plate, ahead of the pad. In the
  // second round the instance of the first is pushed back by one.
  for (const auto& [position, difference] :
       {std::pair{ZORMbiPositionForInsertion_After, 1}, {ZORMbiPositionForInsertion_Default, 1}}) {
    const auto instance = ZORUdfTemplates::Instantiate(made, ZORUdfTemplates::Inputs(), m_base, position);
    EXPECT_EQ(place(instance) - place(m_base), difference) << position;
  }
  EXPECT_EQ(Update(), "");
}

TEST_F(Templates, GiveFreeFeaturesWithoutAType) {
  const auto copies = InstantiateFree(MakeFree({Add({20, 20, 10}, {10, 20, 10})}), m_base);
  ASSERT_EQ(copies.Size(), 1);
  // The copy lies beside the plate in the same body, with no instance between them.
  EXPECT_EQ(FatherOf(copies[1]), FatherOf(m_base));
  Move(copies[1], {60, 20, 10});
  EXPECT_NEAR(UpdatedVolume(), 68000, 1e-6);
  // Starts as TRUE so that the check below fails if the call leaves the variable as it was.
  ZORBoolean running = TRUE;
  TrevalonCCPServices::IsTessaplex(m_base, running);
  EXPECT_FALSE(running);
}

TEST_F(Templates, GiveFreeFeaturesThatAddToTheBodyAroundThem) {
  const auto made = MakeFree({Add({20, 20, 10}, {10, 20, 10})});
  // Adding a body after the template is made gives an empty one that could catch the copies. They
  // must go to the body of the plate instead, since that is the destination, and leave this one at
  // 0.
  const auto current = m_designed->AddBody();
  Move(InstantiateFree(made, m_base)[1], {60, 20, 10});
  EXPECT_NEAR(UpdatedVolume(), 68000, 1e-6);
  EXPECT_NEAR(m_designed->GetVolume(current), 0, 1e-6);
}

// Free features that are aimed at the part itself go to the body that is worked in.
TEST_F(Templates, GiveFreeFeaturesThatFindTheBodyNearTheirPlace) {
  DesignedPart part(DressedBody);
  const auto bar = part.AddBlock("Bar", {30, 10, 10}, {0, 0, 0}), set = part.AddSet();
  part.AddBlock("Other bar", {30, 10, 10}, {0, 20, 0}, operand::Added, set);
  EXPECT_EQ(part.Update(), "");
  // The chamfer runs along the upper edge of the other bar, 30 long, and cuts away 2 * 2 / 2 * 30
  // = 60. Two bars of 3000 less 60 give 5940.
  DesignedPart::MoveInto(set, part.AddChamfer("Chamfer", part.Pick(1, {15, 20, 10}), 2));
  const auto made = MakeFree({bar, set});
  const auto body = part.AddBody(DressedBody), tool = FatherOf(body);
  // The new body is reached in several ways: from beside it, through its father, and through the
  // part. The copies must end up in the same body each time.
  const std::pair<ZORISpecObject_var, ZORMbiPositionForInsertion> places[] = {
      {body, ZORMbiPositionForInsertion_Before},
      {body, ZORMbiPositionForInsertion_After},
      {tool, ZORMbiPositionForInsertion_Inside},
      {tool, ZORMbiPositionForInsertion_After},
      {part.GetPart(), ZORMbiPositionForInsertion_Inside}};
  for (const auto& [place, position] : places) {
    const auto copies = InstantiateFree(made, place, position);
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(body), 5940, 1e-6) << &place - &places[0].first;
    // The originals must not be touched by the copies or gain anything from them.
    EXPECT_NEAR(part.GetVolume(), 5940, 1e-6);
    // Empties the body again, so that the next place is measured by itself.
    for (const ZORISpecObject_var& copy : copies) DesignedPart::Remove(copy);
  }
}

// The first template is made of a set, the second one of an instance of the first, and of a peg. A block can
// still be changed where it lies deep inside.
TEST_F(Templates, HoldSetsAndInstancesOfOthers) {
  const auto set = m_designed->AddSet();
  const auto pad = Add({20, 20, 10}, {10, 20, 10}, set);
  Remove({10, 10, 20}, {15, 25, 0}, set);
  const auto boss = m_designed->Instantiate(DesignedPart::MakeTemplate("Boss", {set}));
  DesignedPart::Remove(set);
  EXPECT_NEAR(UpdatedVolume(), 62000, 1e-6);
  const auto peg = Add({10, 10, 10}, {30, 0, 10});
  const auto both = DesignedPart::MakeTemplate("Both", {boss, peg});
  // Made of the same two blocks, but without an instance around them. Both templates are made
  // before the originals are removed.
  const auto free = MakeFree({boss, peg});
  DesignedPart::Remove(boss);
  DesignedPart::Remove(peg);

  const auto whole = m_designed->Instantiate(both);
  // The boss adds 2000 and the peg 1000. The free copies, moved aside by 50, add the same 3000
  // once more.
  EXPECT_NEAR(UpdatedVolume(), 63000, 1e-6);
  const auto parts = InstantiateFree(free, m_base);
  for (const ZORISpecObject_var& each : parts) MoveAlong(each, 50);
  EXPECT_NEAR(UpdatedVolume(), 66000, 1e-6);
  // In the whole instance the boss is a piece, while among the free features it is the first copy
  // itself. The change is reported to the outermost instance in either case.
  for (const auto& [changed, inside] : {std::pair{whole, Inside(whole, 1)}, {parts[1], parts[1]}}) {
    ZORListValZORISpecObject_var blocks;
    // The first piece of the boss is its set, and the first block in that is the pad. Doubling its
    // height from 10 to 20 adds 4000, twice over, which gives 66000 + 8000.
    ZORIDescendants_var(Inside(inside, 1))->GetAllChildren(ZORIFunctionalSpecification::ClassName(), blocks);
    SetHeight(blocks[1], 20);
    EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(changed, blocks[1]), S_OK);
  }
  EXPECT_NEAR(UpdatedVolume(), 74000, 1e-6);
}

TEST_F(Templates, HoldBlocksOfAllKindsOfBodies) {
  const auto pad = Add({20, 20, 10}, {10, 20, 10}, m_designed->AddBody(DressedBody));
  // The plate and the pad come from bodies of different kinds. Both orders are tried, because the
  // first block selected must not decide whether the second is accepted.
  for (const auto& selection : {std::vector{m_base, pad}, {pad, m_base}}) {
    SCOPED_TRACE(testing::PrintToString(selection));
    const auto body = m_designed->AddBody();
    m_designed->Instantiate(DesignedPart::MakeTemplate("Both", selection), body);
    EXPECT_EQ(Update(), "");
    EXPECT_NEAR(m_designed->GetVolume(body), 64000, 1e-6);
  }
}

TEST_F(Templates, OfModifiersNeedNothingOfOtherBodies) {
  const auto boss = Add({10, 10, 20}, {10, 20, 10});
  const auto cap = m_designed->AddModifier("Cap", {10, 10, 10}, {30, 20, 10});
  DesignedPart::Modify(boss, cap);
  // The new instance lies in a body without the boss, so it has nothing there to modify and must
  // still be made.
  const auto instance =
      m_designed->Instantiate(DesignedPart::MakeTemplate("Template", {cap}), m_designed->AddBody());
  DesignedPart::Remove(cap);
  DesignedPart::MoveInto(m_body, instance);
  // Back beside the boss it simply adds its shape: 60000 + 2000 + 1000. If it still took the place
  // of the boss, the volume would be 61000.
  EXPECT_NEAR(UpdatedVolume(), 63000, 1e-6);
}

TEST_F(Templates, GiveWholeSetsAsFreeFeatures) {
  const auto set = m_designed->AddSet();
  Add({10, 10, 10}, {10, 20, 10}, set);
  Add({10, 10, 10}, {30, 20, 10}, m_designed->AddSet(set));
  const auto made = MakeFree({set});
  DesignedPart::Remove(set);
  EXPECT_NEAR(UpdatedVolume(), 60000, 1e-6);
  // The set comes as one feature, with the set inside it and both blocks, which give 1000 each.
  EXPECT_EQ(InstantiateFree(made, m_base).Size(), 1);
  EXPECT_NEAR(UpdatedVolume(), 62000, 1e-6);
}

TEST_F(Templates, GiveFreeSetsThatHoldMoreThanBlocks) {
  DesignedPart part(DressedBody);
  const auto set = part.AddSet(), bar = part.AddBlock("Bar", {30, 10, 10}, {0, 0, 0}, operand::Added, set);
  // The instance is made while the bar lies at the origin, and the bar is then moved to y = 20. So
  // the set holds two bars side by side, one of them inside an instance.
  part.Instantiate(DesignedPart::MakeTemplate("Other bar", {bar}), set);
  DesignedPart::SetCorner(bar, {0, 20, 0});
  // The edge to be picked below exists at its new place only after an update.
  part.Update();
  DesignedPart::MoveInto(set, part.AddChamfer("Chamfer", part.Pick(1, {15, 20, 10}), 2));
  const auto body = part.AddBody(DressedBody);
  InstantiateFree(MakeFree({set}), body, ZORMbiPositionForInsertion_Inside);
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(body), 5940, 1e-6);
}

// The template is deleted. Its instance can still be copied, also into another part, and be cut and pasted
// there.
TEST_F(Templates, AreNotNeededByInstancesWhichAreCopiedLikeBlocks) {
  const auto pad = Add({20, 20, 10}, {10, 20, 10});
  const auto drill = Remove({10, 10, 20}, {15, 25, 0});
  const auto boss = DesignedPart::MakeTemplate("Boss", {pad, drill});
  DesignedPart::Remove(pad);
  DesignedPart::Remove(drill);
  const auto first = m_designed->Instantiate(boss);
  DesignedPart::Remove(boss);
  EXPECT_NEAR(UpdatedVolume(), 62000, 1e-6);
  MoveAlong(m_designed->Copy({first}, m_body).at(0), 50);
  EXPECT_NEAR(UpdatedVolume(), 64000, 1e-6);

  // A copy in another part, which is saved and opened, is complete as well.
  const std::unique_ptr<DesignedPart> source = std::exchange(m_designed, std::make_unique<DesignedPart>());
  // The first part is still held open by source, since the instance to be copied lives there.
  // Copying goes to a part that has neither the template nor a plate.
  auto copy = m_designed->Copy({first}, m_designed->GetBody()).at(0);
  // The plate is added after the instance, yet the drill in the instance cuts it as well: 60000 +
  // 4000 - 2000.
  m_designed->AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  EXPECT_NEAR(UpdatedVolume(), 62000, 1e-6);
  const auto name = copy->GetName();
  Reopen();
  EXPECT_TRUE(m_designed->IsUpToDate());
  copy = Find(name);
  // The piece can still be changed after the part was opened. The pad grows by 4000, to 66000.
  SetHeight(Inside(copy, 1), 20);
  EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(copy, Inside(copy, 1)), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 66000, 1e-6);

  DesignedPart::SetActive(copy, false);
  EXPECT_NEAR(UpdatedVolume(), 60000, 1e-6);
  // The instance is cut while it is off. What is pasted is then switched on, and 66000 shows that
  // it still has both blocks and the new height.
  DesignedPart::Cut({copy});
  DesignedPart::SetActive(m_designed->Paste(m_body).at(0), true);
  EXPECT_NEAR(UpdatedVolume(), 66000, 1e-6);
}

TEST_F(Templates, TakeNeitherImportsNorBodies) {
  const ZORISpecObject_var second = m_designed->AddBody(), import = m_designed->Import(m_base, second);
  EXPECT_EQ(Update(), "");
  const int before = CountFeatures();
  // Each pair gives what is selected and what the message must name. The father of the body and
  // the part itself are refused under the name of the body.
  const std::pair<ZORISpecObject_var, ZORISpecObject_var> cases[] = {
      {import, import}, {m_body, m_body}, {FatherOf(m_body), m_body}, {m_part, m_body}};
  for (const auto& [selected, refused] : cases) {
    const std::string cause =
        std::string("\"") + refused->GetDisplayName().GetText() + "\" can't be inserted in ";
    // The plate would be accepted by itself, but it must not carry the other selection with it.
    const std::string own = ReasonOf([&] { DesignedPart::MakeTemplate("Own", {m_base, selected}); });
    const std::string free = ReasonOf([&] { MakeFree({selected}); });
    EXPECT_NE(own.find(cause + "User-Defined Specification \"Own"), std::string::npos) << own;
    EXPECT_NE(free.find(cause + "User-Defined Feature \"Free"), std::string::npos) << free;
  }
  // Neither kind of template may leave an empty shell behind, and the part must not need an update
  // after the refusals.
  EXPECT_EQ(CountFeatures(), before);
  EXPECT_TRUE(m_designed->IsUpToDate());
}

TEST_F(Templates, TellWhyNothingCouldBeMadeOfThem) {
  const auto flat = Add({10, 10, 5}, {0, 0, 10}), onFlat = Add({10, 10, 5}, {20, 0, 10});
  const auto gone = Add({10, 10, 5}, {40, 0, 10}), empty = m_designed->AddSet();
  const auto shown = m_designed->AddSubResult(operand::Added, m_base);
  // The template gets the flat block as its input while that is still sound. Its height is spoiled
  // afterwards, so an instance that falls back on it has to fail with the reason of that block.
  DesignedPart::SetNeeded(onFlat, flat);
  const auto made = DesignedPart::MakeTemplate("Pad", {onFlat});
  DesignedPart::Remove(gone);
  SetHeight(flat, -1);
  DesignedPart other;
  const auto abroad = other.AddBlock("Shelf", {10, 10, 10}, {0, 0, 0});

  // Checks a part of the message and that the failed step left no feature behind.
  const auto expectReason = [&](const char* reason, const auto& step) {
    const int before = CountFeatures();
    const std::string told = ReasonOf(step);
    EXPECT_NE(told.find(reason), std::string::npos) << told;
    EXPECT_EQ(CountFeatures(), before);
  };
  expectReason(" gives no shape", [&] { DesignedPart::MakeTemplate("", {m_base, flat}); });
  expectReason(" gives no shape", [&] { DesignedPart::MakeTemplate("", {m_base, empty}); });
  expectReason(" can't be inserted in User-Defined S", [&] {
    DesignedPart::MakeTemplate("", {m_base, shown});
  });
  expectReason(" can't be inserted in User-Defined F", [&] { MakeFree({m_base, shown}); });
  expectReason("because it is one itself", [&] { DesignedPart::MakeTemplate("", {m_base, made}); });
  // The father of a template is refused in the same words as the template.
  expectReason("because it is one itself", [&] { MakeFree({FatherOf(made)}); });
  expectReason(" must be greater than 0", [&] { m_designed->Instantiate(made); });
  expectReason(" was deleted", [&] { m_designed->Instantiate(made, {}, {gone}); });
  expectReason("\"Shelf\" can't be an input", [&] { m_designed->Instantiate(made, {}, {abroad}); });
  // The template itself is intact after all the failures. With a sound block in place of the flat
  // one, an instance can be made.
  EXPECT_TRUE(m_designed->Instantiate(made, {}, {m_base}));
}

// Templates made of the cap change nothing by themselves. An instance takes the place of the boss, as the cap
// did.
TEST_F(Templates, OfModifiersTakeThePlaceOfBlocksBesideThem) {
  const auto boss = Add({20, 20, 30}, {10, 10, 10});
  const auto cap = m_designed->AddModifier("", {20, 20, 10}, {10, 10, 10});
  DesignedPart::Modify(boss, cap);
  const auto made = DesignedPart::MakeTemplate("Cap", {cap});
  MakeFree({cap});
  // The boss of 20 x 20 x 30 adds 12000 to the plate. The cap of 20 x 20 x 10 in its place adds
  // 4000.
  constexpr double whole = 72000, lowered = 64000;
  EXPECT_NEAR(UpdatedVolume(), lowered, 1e-6);
  DesignedPart::Remove(cap);
  EXPECT_NEAR(UpdatedVolume(), whole, 1e-6);

  const auto instance = m_designed->Instantiate(made);
  EXPECT_NEAR(UpdatedVolume(), lowered, 1e-6);
  // The instance is outside the selection and becomes a ghost, so the boss shows in full until the
  // limit is lifted.
  m_designed->WorkOn({m_base, boss});
  EXPECT_NEAR(UpdatedVolume(), whole, 1e-6);
  m_designed->WorkOn({});
  EXPECT_NEAR(UpdatedVolume(), lowered, 1e-6);
  const auto other = m_designed->Instantiate(made);
  DesignedPart::SetActive(other, false);
  EXPECT_NEAR(UpdatedVolume(), whole, 1e-6);  // as any modifier that is off, it gives what it modifies
  DesignedPart::Remove(other);
  // In another body the instance would be parted from the boss that it modifies, so the move is
  // refused.
  EXPECT_THROW(DesignedPart::MoveInto(m_designed->AddBody(), instance), std::runtime_error);
  // The same must hold one level deeper: an instance that holds the modifying instance replaces
  // the boss when it is on and gives it back when it is off.
  const auto around = m_designed->Instantiate(DesignedPart::MakeTemplate("Around", {instance}));
  DesignedPart::Remove(instance);
  EXPECT_NEAR(UpdatedVolume(), lowered, 1e-6);
  DesignedPart::SetActive(around, false);
  EXPECT_NEAR(UpdatedVolume(), whole, 1e-6);
}

TEST_F(Templates, GiveInstancesWhoseFacesFollowTheirSourceInAnotherPart) {
  DesignedPart other;
  const auto source = other.AddBlock("", {20, 10, 5}, {0, 0, 0});
  EXPECT_EQ(other.Update(), "");
  ZORISpecObject_var face;
  // The top face of the block in the other part is imported into this body. The template then
  // holds the plate first and the face second, hence position 2 below.
  TrevalonImportServices::ImportBRepAccess(other.Pick(2, {10, 5, 5}), m_body, &face.Receive());
  const auto copied = Inside(m_designed->Instantiate(DesignedPart::MakeTemplate("Face", {m_base, face})), 2);
  for (const double height : {5., 8.}) {
    SetHeight(source, height);
    // The source has to be updated first, because the copied face reads its new position from
    // there.
    EXPECT_EQ(other.Update(), "");
    EXPECT_EQ(Update(), "");
    ZORBody_var shape = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(copied, nullptr, 0));
    ASSERT_TRUE(shape);
    ZORListPtrZORCell faces;
    shape->GetCells(2, faces);
    ASSERT_EQ(faces.Size(), 1);
    const auto& moments = static_cast<ZORFace*>(*faces.begin())->GetShape()->moments;
    // The first moment divided by the area is the centre of the face. The face is the top of the
    // source, so its z equals the height, first 5 and then 8.
    EXPECT_NEAR(moments.first.z / moments.area, height, 1e-6);
  }
}

TEST_F(Templates, LeaveThePartAloneWhenTheyAreRefused) {
  const auto made = DesignedPart::MakeTemplate("Base", {m_base});
  const auto free = MakeFree({m_base});
  EXPECT_NEAR(UpdatedVolume(), 60000, 1e-6);
  const int before = CountFeatures();
  // An instance can't be put directly into the part, nor a free feature inside a block.
  const std::function<void()> steps[] = {
      [&] { m_designed->Instantiate(made, m_part); },
      [&] { InstantiateFree(free, m_base, ZORMbiPositionForInsertion_Inside); }};
  for (const auto& step : steps) {
    SCOPED_TRACE(&step - steps);
    EXPECT_NE(ReasonOf(step), "");
    // A refusal must also clear the error that was raised on the way, or a later call could take
    // it for its own.
    EXPECT_FALSE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__));
    EXPECT_EQ(CountFeatures(), before);
    EXPECT_TRUE(m_designed->IsUpToDate());
  }
}

// The rib is as high as the wall, so its templates have the wall as an input. In another part, the post takes
// the wall's place. Without an input, the rib keeps the height that it had.
TEST_F(Templates, ServeOtherPartsThoughTheirOwnPartIsClosed) {
  auto source = std::make_unique<DesignedPart>();
  const auto wall = source->AddBlock("Wall", {50, 5, 20}, {0, 0, 0});
  const auto rib = source->AddBlock("Rib", {30, 8, 1}, {0, 10, 0});
  const Attribute height(rib, prism::Height), followed(wall, prism::Height);
  EXPECT_EQ(height.access->SetValuatingAttribute(height.key, wall, followed.key), S_OK);
  EXPECT_EQ(source->Update(), "");
  const auto made = DesignedPart::MakeTemplate("Ribs", {rib}), free = MakeFree({rib});
  // Brings the source up to date after the templates are made, so that the check further down
  // shows whether using them from another part disturbs it.
  EXPECT_EQ(source->Update(), "");
  const int featuresBefore = CountFeaturesOf(source->GetPart());

  const auto post = Add({10, 10, 40}, {0, 0, 10});
  const int features = CountFeatures();
  // The wall is the original input, but it lies in another part and can't be chosen here.
  const std::string refused = ReasonOf([&] { m_designed->Instantiate(made, {}, {wall}); });
  EXPECT_NE(refused.find("\"Wall\" can't be an input"), std::string::npos) << refused;
  EXPECT_EQ(CountFeatures(), features);
  m_designed->Instantiate(made, m_designed->AddBody(), {post});
  ZORUdfTemplates::Inputs inputs;
  inputs.Append(post);
  const auto placed = ZORUdfTemplates::InstantiateFree(free, inputs, post, ZORMbiPositionForInsertion_After);
  ASSERT_EQ(placed.Size(), 1);
  EXPECT_EQ(placed[1]->GetDisplayName(), "Rib.1");
  // No input is given, and the wall is out of reach for a lasting link, so this rib must stay at a
  // height of 20.
  m_designed->Instantiate(made, m_designed->AddBody());  // keeps the height that the rib had
  EXPECT_EQ(CountFeaturesOf(source->GetPart()), featuresBefore);
  EXPECT_TRUE(source->IsUpToDate());
  source.reset();  // closes the part, which was never saved

  // The second body holds the rib that follows the post and the third the one that follows
  // nothing. At first they give 30 * 8 * 40 = 9600 and 30 * 8 * 20 = 4800.
  const auto expectRibs = [&](double high) {
    EXPECT_EQ(Update(), "");
    const auto bodies = m_designed->ListBodies();
    ASSERT_EQ(bodies.size(), 3u);
    EXPECT_NEAR(m_designed->GetVolume(bodies[1]), 30 * 8 * high, 1e-6);
    EXPECT_NEAR(m_designed->GetVolume(bodies[2]), 30 * 8 * 20, 1e-6);
  };
  expectRibs(40);
  const auto name = post->GetName();
  Reopen();
  EXPECT_TRUE(m_designed->IsUpToDate());
  // The link to the post must survive both the closing of the source and the reopening. The first
  // rib goes to 6000, the other stays.
  SetHeight(Find(name), 25);
  expectRibs(25);
}

TEST_F(Templates, AreNeitherImportedNorCopiedNorMoved) {
  const auto made = DesignedPart::MakeTemplate("Base", {m_base});
  DesignedPart other;
  const auto expectRefusal = [&](const auto& operation, const char* cause) {
    const std::string reason = ReasonOf(operation);
    EXPECT_NE(reason.find(cause), std::string::npos) << reason;
    // The body of the other part must still be empty after each refusal.
    EXPECT_EQ(ZORIDescendants_var(other.GetBody())->GetNumberOfChildren(), 0);
  };
  expectRefusal([&] { other.Import(made); }, "\"Base\" can't be imported.");
  expectRefusal([&] { other.CopyAsResult({made}); }, "\"Base\" can't be imported.");
  expectRefusal([&] { other.Copy({made}); }, "Make an instance of it");
  for (const ZORISpecObject_var& place : {ZORISpecObject_var(m_body), m_designed->AddSet()})
    expectRefusal([&] { DesignedPart::MoveInto(place, made); }, "Make an instance of it");
}

// The tree shows the instance, but not the block inside. So the message names both.
TEST_F(Templates, TellWhichOfTheirShapesFails) {
  const ZORISpecObject_var boss = m_designed->AddBlock("Boss", {20, 20, 20}, {0, 0, 0});
  const ZORISpecObject_var instance = m_designed->Instantiate(m_designed->MakeTemplate("Bosses", {boss}));
  // The update must succeed before the height is spoiled, so that the message below stems from
  // this change alone.
  EXPECT_EQ(Update(), "");
  const ZORISpecObject_var inside = Inside(instance, 1);
  DesignedPart::SetHeight(inside, 0);
  EXPECT_EQ(Update(), std::string(instance->GetDisplayName().GetText()) + ": " +
                          inside->GetDisplayName().GetText() + ": The height must be greater than 0.");
}

TEST_F(Templates, GiveInstancesWhereWhatIsOffClosesNoCircle) {
  const ZORISpecObject_var pin = Add({5, 5, 5}, {200, 0, 0});
  const ZORISpecObject_var instance =
      m_designed->Instantiate(m_designed->MakeTemplate("Pins", {pin, m_base}));
  // With the original gone, the edge picked below belongs to the pin in the instance.
  DesignedPart::Remove(pin);
  EXPECT_EQ(Update(), "");
  const ZORISpecObject_var inside = Inside(instance, 1);
  // The pin inside now needs an edge of its own shape, which closes a circle, and the update must
  // fail.
  DesignedPart::Keep(m_designed->Pick(1, {202.5, 0, 5}), MfFunctionalFeaturization, inside);
  EXPECT_NE(Update(), "");
  DesignedPart::SetActive(inside, false);
  // Switched off, the pin needs nothing and the circle is gone. The copy of the plate in the
  // instance fills the same space as the plate, so the volume is 60000.
  EXPECT_NEAR(UpdatedVolume(), 60000, 1e-6);
  // The error of the failed update must not stay on the pin once it is off.
  EXPECT_FALSE(ZORMbiErrorServices::HasUpdateError(inside));
}

}  // namespace
