// Blocks that take the place of others, and chains of them.
#include "Bracket.h"
#include "OwnedList.h"
#include "SpecificationsIn.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonServices.h"
#include "ZORIBRepAccess.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"

namespace {

using Specifications = TrevalonFunctionalSpecificationServices;

// The tests read from the volume which block shows. The bracket has 119000, of which the boss
// makes up 12000. A cap stands in the place of the boss, on a base of 20 by 20, and gives 400 for
// each unit of its height: if one of height 20 replaces the boss, 107000 + 8000 = 115000 remain.
class Modifiers : public Bracket {
 protected:
  // All caps share their base and corner, so a lower one vanishes inside a higher one, and inside
  // the boss up to its height of 30. A cap that merely stood beside the boss in the body would
  // therefore leave 119000.
  ZORISpecObject_var AddCap(const char* name, double height) {
    return m_designed->AddModifier(name, {20, 20, height}, {10, 10, 10});
  }
  // Answers the code unchecked, so that a test can also expect a failure. `last`, if given,
  // receives the end of the chain, which is another modifier if the appended one carries some
  // already.
  static HRESULT Append(const ZORISpecObject_var& modifier, const ZORISpecObject_var& feature,
                        ZORIFmLocalModifierMngt_var* last = nullptr) {
    ZORIFmLocalModifierMngt_var result;
    const HRESULT code = ZORIFmLocalModifier_var(modifier)->AppendInLocalModifierChain(
        ZORIFmLocalModifierMngt_var(feature), &result.Receive());
    if (last) *last = result;
    return code;
  }
  static HRESULT Insert(const ZORISpecObject_var& modifier, const ZORISpecObject_var& feature,
                        ZORMbiPositionForInsertion position) {
    ZORIFmLocalModifierMngt_var none;
    return ZORIFmLocalModifier_var(modifier)->InsertInLocalModifierChain(ZORIFmLocalModifierMngt_var(feature),
                                                                         position, &none.Receive());
  }
  static HRESULT TakeOut(const ZORISpecObject_var& modifier) {
    ZORIFmLocalModifierMngt_var none;
    return ZORIFmLocalModifier_var(modifier)->RemoveInLocalModifierChain(&none.Receive());
  }
  // Answers the names of the feature and of the modifiers that stand on it, in order, as in "Boss Cap".
  static std::string ChainOf(const ZORISpecObject_var& feature) {
    std::string chain = feature->GetDisplayName().GetText();
    OwnedList<ZORListValZORBaseUnknown_var> modifiers;
    EXPECT_EQ(ZORIFmLocalModifierMngt_var(feature)->GetAllLocalModifiers(modifiers.Receive()), S_OK);
    for (const ZORBaseUnknown_var& modifier : modifiers) {
      chain += " " + ZORISpecObject_var(modifier)->GetDisplayName().GetText();
    }
    return chain;
  }
  // Counts only what the modifier stands on directly: in "Boss Lid Cap" the cap modifies one
  // feature, the lid. It can be more than one, as a modifier can replace several blocks.
  static int CountModified(const ZORISpecObject_var& modifier) {
    OwnedList<ZORListValZORBaseUnknown_var> modified;
    ZORIFmLocalModifier_var(modifier)->GetModifiedFeatures(modified.Receive());
    return modified.Size();
  }
};

TEST_F(Modifiers, TakeThePlaceOfWhatTheyModify) {
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  const ZORISpecObject_var cap = AddCap("Cap", 20);
  DesignedPart::Modify(m_boss, cap);
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);
  Reopen();
  EXPECT_NEAR(Volume(), 115000, 1e-6);
  // The boss grows behind the cap, so nothing may change yet. The new height shows once the cap is
  // off: 107000 + 400 * 50 = 127000.
  DesignedPart::SetHeight(Find("Boss"), 50);
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);

  DesignedPart::SetActive(Find("Cap"), false);  // the boss comes back
  EXPECT_NEAR(UpdatedVolume(), 127000, 1e-6);
  DesignedPart::SetHeight(Find("Boss"), 30);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  DesignedPart::SetActive(Find("Boss"), false);
  EXPECT_NEAR(UpdatedVolume(), 107000, 1e-6);
  // The cap shows even while the block that it replaces is off.
  DesignedPart::SetActive(Find("Cap"), true);
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);
  EXPECT_EQ(ZORIFmLocalModifier_var(Find("Cap"))->UnsetModifiedFeature(nullptr), S_OK);
  DesignedPart::SetActive(Find("Boss"), true);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);  // the cap is inside the boss
  DesignedPart::Modify(Find("Boss"), Find("Cap"));
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);
  DesignedPart::Remove(Find("Cap"));
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
}

// The modifier is made in a body that doesn't drill, and copied from there.
TEST_F(Modifiers, TakeThePlaceOfDrilledHoles) {
  DesignedPart part(DressedBody), follower(DressedBody);
  const double plate = 50 * 50 * 10;
  part.AddBlock("Plate", {50, 50, 10}, {0, 0, 0});
  const ZORISpecObject_var hole = part.AddBlock("Hole", {10, 10, 30}, {20, 20, -10}, operand::Drilled);
  const ZORISpecObject_var plain = part.AddBody();  // doesn't drill
  const ZORISpecObject_var first = part.AddModifier("Pin", {5, 5, 20}, {20, 20, 10}, plain);
  // A plain body takes no drill. The copy in the dressed body can be given this operand further
  // down.
  EXPECT_THROW(DesignedPart::SetOperand(first, operand::Drilled), std::runtime_error);
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(plain), 500, 1e-6);
  const ZORISpecObject_var pin = part.Copy({first}, part.GetBody()).at(0);
  DesignedPart::Modify(hole, pin);
  follower.Import(part.GetBody());

  const auto expectBoth = [&](double volume) {
    for (DesignedPart* const each : {&part, &follower}) {
      EXPECT_EQ(each->Update(), "");
      EXPECT_NEAR(each->GetVolume(), volume, 1e-6);
    }
  };
  // The pin stands on the plate and adds 5 * 5 * 20 = 500, and the hole is gone. With the pin off,
  // the hole is back and takes 10 * 10 * 10 = 1000, as only 10 of its height of 30 lie within the
  // plate.
  expectBoth(plate + 500);
  DesignedPart::SetActive(pin, false);
  expectBoth(plate - 1000);
  DesignedPart::SetActive(pin, true);
  DesignedPart::SetOperand(pin, operand::Drilled);
  // At its old corner the pin begins at the top of the plate and would drill nothing. From the
  // bottom, it drills 5 * 5 * 10 = 250 out of the plate.
  DesignedPart::SetCorner(pin, {20, 20, 0});
  expectBoth(plate - 250);
}

// The template is made from a modifier in a body that doesn't drill.
TEST_F(Modifiers, TakeThePlaceOfDrilledHolesFromInsideAnInstance) {
  DesignedPart part(DressedBody);
  part.AddBlock("Plate", {50, 50, 10}, {0, 0, 0});
  const ZORISpecObject_var hole = part.AddBlock("Hole", {10, 10, 30}, {20, 20, -10}, operand::Drilled);
  const ZORISpecObject_var pin = part.AddModifier("Pin", {5, 5, 20}, {20, 20, 10}, part.AddBody());
  EXPECT_EQ(part.Update(), "");
  const ZORISpecObject_var instance =
      part.Instantiate(DesignedPart::MakeTemplate("Pins", {pin}), part.GetBody());
  ZORListValZORBaseUnknown_var inside;
  TrevalonBasicServices::GetAllComponents(instance, ZORIFmLocalModifier::ClassId(), inside, TRUE, FALSE);
  ASSERT_EQ(inside.Size(), 1);
  // The pin inside the instance is linked, not the one from which the template was made, which
  // lies in the other body.
  DesignedPart::Modify(hole, inside[1]);
  // The instance is switched as a whole, and its pin goes with it: 25000 + 500 while it is on, and
  // 25000 - 1000 while the hole is back.
  for (const auto& [active, volume] : {std::pair(true, 25500), {false, 24000}}) {
    DesignedPart::SetActive(instance, active);
    const ZORISpecObject_var copy = part.Copy({part.GetBody()}).at(0);
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), volume, 1e-6);
    EXPECT_NEAR(part.GetVolume(copy), volume, 1e-6);
  }
}

TEST_F(Modifiers, ThatAreOffOrHiddenDontReplaceTheirBlocks) {
  const ZORISpecObject_var cap = AddCap("Cap", 20), lid = AddCap("Lid", 20), plug = AddCap("Plug", 20);
  DesignedPart::SetActive(cap, false);
  DesignedPart::SetActive(plug, false);
  // The list leaves out all three modifiers, so the lid is hidden although it is on. The cap and
  // the plug are off as well.
  m_designed->WorkOn({m_plate, m_boss, m_pin, m_rib, m_slot});
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  DesignedPart::Modify(m_boss, cap);
  DesignedPart::Modify(m_pin, lid);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  // This block comes after the local work has begun. It shows with its 1000, as the plug that
  // modifies it is off.
  DesignedPart::Modify(Add({10, 10, 10}, {200, 0, 0}), plug);
  EXPECT_NEAR(UpdatedVolume(), 120000, 1e-6);
}

TEST_F(Modifiers, TakeTheirPlaceAgainWhenTheyAreCutAndPasted) {
  const ZORISpecObject_var cap = AddCap("Cap", 20);
  DesignedPart::Modify(m_boss, cap);
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);
  // The boss shows while the cap is in the clipboard. Pasting has to bring back the link, too:
  // without it, the cap would vanish inside the boss and leave 119000.
  DesignedPart::Cut({cap});
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  m_designed->Paste(m_body);
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);
}

TEST_F(Modifiers, StandOnEachOtherAndCloseTheGapWhenOneLeaves) {
  const ZORISpecObject_var cap = AddCap("Cap", 20), lid = AddCap("Lid", 10), top = AddCap("Top", 5);
  // The cap comes a second time at the end. It keeps its place in the chain then, and no loop
  // arises.
  for (const ZORISpecObject_var& each : {cap, lid, top, cap}) DesignedPart::Modify(m_boss, each);
  EXPECT_EQ(ChainOf(m_boss), "Boss Cap Lid Top");
  EXPECT_NEAR(UpdatedVolume(), 109000, 1e-6);
  DesignedPart::Remove(lid);
  EXPECT_EQ(ChainOf(m_boss), "Boss Cap Top");
  DesignedPart::Cut({cap});
  EXPECT_EQ(ChainOf(m_boss), "Boss Top");
  EXPECT_NEAR(UpdatedVolume(), 109000, 1e-6);
  // The pasted cap doesn't return to its old place but goes to the end of the chain. So it gives
  // the shape now, instead of the top: 115000.
  m_designed->Paste(m_body);
  EXPECT_EQ(ChainOf(m_boss), "Boss Top Cap");
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);

  // The copy of the cap shows beside the original, until another modifier stands on both.
  const ZORISpecObject_var copy = m_designed->Copy({Find("PrismModifier.1")}, m_body)[0];
  // From x = 40 on, the copy is clear of the original, which ends at x = 30. Both count: 107000 +
  // 2 * 8000 = 123000.
  DesignedPart::SetCorner(copy, {40, 10, 10});
  EXPECT_NEAR(UpdatedVolume(), 123000, 1e-6);
  // One lid replaces the original and the copy at once, which leaves 107000 + 4000.
  DesignedPart::Modify(m_boss, AddCap("Lid", 10));
  EXPECT_NEAR(UpdatedVolume(), 111000, 1e-6);
}

TEST_F(Modifiers, KeepTheirPlaceInTheClipboardWhenOthersLeave) {
  const ZORISpecObject_var cap = AddCap("Cap", 20), lid = AddCap("Lid", 10);
  for (const ZORISpecObject_var& each : {cap, lid}) DesignedPart::Modify(m_boss, each);
  DesignedPart::Cut({cap});
  // Cutting the cap has left the lid on the boss, and now the lid goes as well. The cap must still
  // find the boss when it is pasted.
  DesignedPart::Remove(lid);
  m_designed->Paste(m_body);
  EXPECT_EQ(ChainOf(m_boss), "Boss Cap");
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);
}

TEST_F(Modifiers, DoNothingInAnotherBodyUntilWhatTheyModifyComes) {
  const ZORISpecObject_var lid = m_designed->AddBody();
  const ZORISpecObject_var cap = m_designed->AddModifier("Cap", {20, 20, 20}, {10, 10, 10}, lid);
  // The link is accepted although the two lie in different bodies, but the chain of the boss
  // doesn't list the cap as long as they do.
  EXPECT_EQ(Append(cap, m_boss), S_OK);
  EXPECT_EQ(ChainOf(m_boss), "Boss");
  DesignedPart::SetActive(cap, false);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  EXPECT_EQ(m_designed->GetVolume(lid), 0);

  // The boss leaves the bracket and joins the cap in its body. It shows there with 12000 while the
  // cap is off, and gives way to the cap's 8000 once that is on.
  DesignedPart::MoveInto(lid, m_boss);
  EXPECT_NEAR(UpdatedVolume(), 107000, 1e-6);
  EXPECT_NEAR(m_designed->GetVolume(lid), 12000, 1e-6);
  DesignedPart::SetActive(cap, true);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(m_designed->GetVolume(lid), 8000, 1e-6);
}

TEST_F(Modifiers, TakeThePlaceOnlyOfBlocksCopiedWithThem) {
  const ZORISpecObject_var cap = AddCap("Cap", 20), copied = m_designed->AddBody(),
                           made = m_designed->AddBody();
  // The cap replaces two blocks, but only the boss is copied with it. The copies must still show
  // the cap alone, with 8000. The boss would give 12000.
  for (const ZORISpecObject_var& each : {m_boss, m_pin}) DesignedPart::Modify(each, cap);
  m_designed->Copy({m_boss, cap}, copied);
  m_designed->Instantiate(DesignedPart::MakeTemplate("Capped boss", {m_boss, cap}), made);
  EXPECT_EQ(Update(), "");
  for (const ZORISpecObject_var& body : {copied, made}) EXPECT_NEAR(m_designed->GetVolume(body), 8000, 1e-6);
}

TEST_F(Modifiers, FormAChainAlsoOnABlockInAnInstance) {
  const ZORISpecObject_var instance = m_designed->Instantiate(DesignedPart::MakeTemplate("Bosses", {m_boss}));
  // Otherwise this boss would fill the same place as the one in the instance, and hide what the
  // caps do.
  DesignedPart::Remove(m_boss);
  OwnedList<ZORListValZORBaseUnknown_var> inside;
  ListSpecificationsInInstance(instance, inside);
  const ZORISpecObject_var cap = AddCap("Cap", 20), lid = AddCap("Lid", 10);
  for (const ZORISpecObject_var& each : {cap, lid}) DesignedPart::Modify(inside[1], each);
  EXPECT_NEAR(UpdatedVolume(), 111000, 1e-6);
  DesignedPart::SetActive(lid, false);
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);
}

TEST_F(Modifiers, TakeThePlaceOfBlocksThatComeInAnInstance) {
  const ZORISpecObject_var other = m_designed->AddBody();
  const ZORISpecObject_var instance =
      m_designed->Instantiate(DesignedPart::MakeTemplate("Bosses", {m_boss}), other);
  DesignedPart::Remove(m_boss);
  OwnedList<ZORListValZORBaseUnknown_var> inside;
  ListSpecificationsInInstance(instance, inside);
  DesignedPart::Modify(inside[1], AddCap("Cap", 20));
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);
  // Before, the cap had the place to itself, as its block lay in another body. Now both are in one
  // body, and the volume stays only because the cap replaces the boss. Else it would be 119000.
  DesignedPart::MoveInto(m_body, instance);
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);
}

// The cap lies in an instance, and the lid stands on it, or on the instance as a whole.
TEST_F(Modifiers, KeepTheirPlaceOnOthersWhoseInstanceIsOffOrHidden) {
  const ZORISpecObject_var cap = AddCap("Cap", 20);
  DesignedPart::Modify(m_boss, cap);
  const ZORISpecObject_var instance = m_designed->Instantiate(DesignedPart::MakeTemplate("Caps", {cap}));
  // Only the cap in the instance is left now, and it has to stand on the boss as the removed one
  // did.
  DesignedPart::Remove(cap);
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);
  OwnedList<ZORListValZORBaseUnknown_var> inside;
  ListSpecificationsInInstance(instance, inside);
  struct Case {
    bool isInstanceOn, isLidOn;
    double volume;
  };
  for (const ZORISpecObject_var& covered : {ZORISpecObject_var(inside[1]), instance}) {
    for (const bool hides : {false, true}) {  // hides the instance and the lid, or switches them off
      const ZORISpecObject_var lid = AddCap("Lid", 10);
      DesignedPart::Modify(covered, lid);
      // This is how the lid and the instance start, so the first row switches nothing. Later rows
      // switch only what differs from the row before.
      Case last{true, true, 0};
      // The lid goes on replacing the boss while the instance between them is off: 107000 + 4000.
      // Only with both off does the boss return, and with just the lid off, the cap shows. Some
      // states come up again after different ones, as the result mustn't depend on what was shown
      // before.
      for (const Case& now : {Case{true, true, 111000},
                              {false, true, 111000},
                              {false, false, 119000},
                              {false, true, 111000},
                              {true, false, 115000},
                              {false, false, 119000},
                              {false, true, 111000}}) {
        std::vector<ZORISpecObject_var> worked{m_plate, m_boss, m_pin, m_rib, m_slot};
        if (now.isInstanceOn) worked.push_back(instance);
        if (now.isLidOn) worked.push_back(lid);
        // Local work names what stays visible, so the instance and the lid are hidden by being
        // left out. Both remain switched on.
        if (hides) m_designed->WorkOn(worked);
        if (!hides && now.isInstanceOn != last.isInstanceOn)
          DesignedPart::SetActive(instance, now.isInstanceOn);
        if (!hides && now.isLidOn != last.isLidOn) DesignedPart::SetActive(lid, now.isLidOn);
        EXPECT_NEAR(UpdatedVolume(), now.volume, 1e-6) << hides << now.isInstanceOn << now.isLidOn;
        last = now;
      }
      // The last row left the instance off or hidden, so without the lid the boss shows. The two
      // lines after the check show all and switch the instance on again for the next lid.
      DesignedPart::Remove(lid);
      EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6) << hides;
      m_designed->WorkOn({});
      DesignedPart::SetActive(instance, true);
    }
  }
}

TEST_F(Modifiers, FormNoLoop) {
  const ZORISpecObject_var base = AddCap("Base", 30), cap = AddCap("Cap", 20), lid = AddCap("Lid", 10);
  EXPECT_EQ(Append(cap, base), S_OK);
  EXPECT_EQ(Append(lid, cap), S_OK);
  for (const ZORISpecObject_var& feature : {base, cap, lid}) {
    SCOPED_TRACE(testing::PrintToString(feature));
    // The base is the foot of the chain, so to stand on itself, the cap or the lid would close a
    // loop. Each attempt fails and leaves no link behind: the base still modifies nothing.
    EXPECT_TRUE(Failed(Append(base, feature)));
    EXPECT_EQ(TakeError(), "0081");
  }
  EXPECT_EQ(CountModified(base), 0);

  ZORISpecObject_var last;
  ZORBoolean isModified = TRUE;
  // Answers the end of the chain, here the lid. For the lid itself, on which nothing stands, this
  // is a failure.
  EXPECT_EQ(Specifications::GetVisibleFinalModifier(base, &last.Receive()), S_OK);
  EXPECT_EQ(last, lid);
  EXPECT_EQ(Specifications::GetVisibleFinalModifier(lid, &last.Receive()), E_FAIL);
  // Only a direct link counts: the lid stands on the cap, and not on the base.
  EXPECT_EQ(Specifications::IsModifiedBy(base, lid, isModified), S_OK);
  EXPECT_FALSE(isModified);
  EXPECT_EQ(Specifications::IsModifiedBy(base, cap, isModified), S_OK);
  EXPECT_TRUE(isModified);
  EXPECT_EQ(ChainOf(base), "Base Cap Lid");
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
}

TEST_F(Modifiers, WhoseLinksFormALoopAlreadyAreListedOnce) {
  const ZORISpecObject_var cap = AddCap("Cap", 20), lid = AddCap("Lid", 10);
  // Writes the link straight into the attribute, as AppendInLocalModifierChain would refuse to
  // close a loop.
  const auto point = [](const ZORISpecObject_var& modifier, const ZORISpecObject_var& feature) {
    const ZORISpecAttrAccess_var access(modifier);
    EXPECT_EQ(access->SetSpecObject(KeyNamed(access, "GoxFeatureTarget"), feature), S_OK);
  };
  point(cap, lid);
  point(lid, cap);
  EXPECT_EQ(ChainOf(cap), "Cap Lid");
  ZORIFmLocalModifier_var last;
  ZORIFmLocalModifierMngt_var root;
  OwnedList<ZORListValZORBaseUnknown_var> modified;
  const ZORIFmLocalModifier_var modifier(cap);
  // What these calls answer on a loop is left open. They must come to an end and succeed, while
  // the update has to give a message.
  EXPECT_EQ(modifier->GetFinalLocalModifier(&last.Receive()), S_OK);
  EXPECT_EQ(modifier->GetRootModifiedFeature(&root.Receive()), S_OK);
  EXPECT_EQ(modifier->GetAllModifiedFeatures(modified.Receive()), S_OK);
  EXPECT_NE(Update(), "");
}

TEST_F(Modifiers, ChangePlacesInTheirChain) {
  const ZORISpecObject_var cap = AddCap("Cap", 20), lid = AddCap("Lid", 10), top = AddCap("Top", 5);
  DesignedPart::Modify(m_boss, cap);
  // The lid goes between the boss and the cap, so the cap stands on the lid alone. As the cap is
  // still the last, the volume stays at 115000.
  EXPECT_EQ(Insert(lid, m_boss, ZORMbiPositionForInsertion_After), S_OK);
  EXPECT_EQ(ChainOf(m_boss), "Boss Lid Cap");
  EXPECT_EQ(CountModified(cap), 1);
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);
  // The chain is counted from the feature outwards, so "before the cap" is between the lid and the
  // cap.
  EXPECT_EQ(Insert(top, cap, ZORMbiPositionForInsertion_Before), S_OK);
  EXPECT_EQ(ChainOf(m_boss), "Boss Lid Top Cap");

  EXPECT_EQ(TakeOut(lid), S_OK);
  EXPECT_EQ(ChainOf(m_boss), "Boss Top Cap");
  EXPECT_EQ(CountModified(top), 1);
  EXPECT_EQ(CountModified(lid), 0);
  EXPECT_EQ(TakeOut(cap), S_OK);  // the last modifier of a chain stays in it
  EXPECT_EQ(ChainOf(m_boss), "Boss Top Cap");

  ZORIFmLocalModifierMngt_var last;
  EXPECT_EQ(Append(top, m_pin, &last), S_OK);  // takes the cap along, as the cap modifies the top
  EXPECT_EQ(last, cap);
  EXPECT_EQ(ChainOf(m_pin), "Pin Top Cap");
  // To append it again where it already stands succeeds, and adds no second link: the top modifies
  // the boss and the pin.
  EXPECT_EQ(Append(top, m_pin), S_OK);
  EXPECT_EQ(CountModified(top), 2);
  // One cap replaces both: 119000 less 12000 for the boss and 2000 for the pin, plus 8000. The lid
  // that was taken out lies inside the cap and adds nothing.
  EXPECT_NEAR(UpdatedVolume(), 113000, 1e-6);
}

// The cap modifies an import, which has a sheet with a chamfer. These show while the cap is off or deleted.
TEST_F(Modifiers, TakeThePlaceOfAnImportAndItsChamfers) {
  DesignedPart cover(DressedBody), part(DressedBody), follower(DressedBody);
  const ZORISpecObject_var sheet = cover.AddBlock("Sheet", {70, 40, 6}, {0, 0, 0});
  EXPECT_EQ(cover.Update(), "");
  cover.AddChamfer("Rim", cover.Pick(1, {35, 40, 6}), 2);
  EXPECT_EQ(cover.Update(), "");
  const ZORISpecObject_var import = part.Import(cover.GetBody());
  const ZORISpecObject_var cap = part.AddModifier("Cap", {70, 40, 3}, {0, 0, 0});
  DesignedPart::Modify(import, cap);
  follower.Import(part.GetBody());

  const auto expectBoth = [&](double volume) {
    for (DesignedPart* const each : {&part, &follower}) {
      EXPECT_EQ(each->Update(), "");
      EXPECT_NEAR(each->GetVolume(), volume, 1e-6);
    }
  };
  expectBoth(70 * 40 * 3);
  // The sheet grows behind the cap, which must not show before the cap is off.
  DesignedPart::SetHeight(sheet, 8);
  EXPECT_EQ(cover.Update(), "");
  expectBoth(70 * 40 * 3);
  DesignedPart::SetActive(cap, false);
  // The chamfer cuts a triangle of 2 * 2 / 2 = 2 off the edge of length 70, so 22400 - 140 = 22260
  // remain.
  expectBoth(70 * 40 * 8 - 70 * 2);
  DesignedPart::SetActive(cap, true);
  expectBoth(70 * 40 * 3);
  DesignedPart::Remove(cap);
  expectBoth(70 * 40 * 8 - 70 * 2);
}

TEST_F(Modifiers, TakeThePlaceOfAnInstanceAndItsChamfers) {
  DesignedPart part(DressedBody), follower(DressedBody);
  const ZORISpecObject_var set = part.AddSet();
  const ZORISpecObject_var sheet = part.AddBlock("Sheet", {70, 40, 6}, {0, 0, 0});
  EXPECT_EQ(part.Update(), "");
  const ZORISpecObject_var rim = part.AddChamfer("Rim", part.Pick(1, {35, 40, 6}), 2);
  const ZORISpecObject_var instance =
      part.Instantiate(DesignedPart::MakeTemplate("Rimmed sheet", {sheet, rim}), set);
  // The chamfer goes before the sheet on whose edge it lies. Only the instance is left to be
  // replaced.
  for (const ZORISpecObject_var& each : {rim, sheet}) DesignedPart::Remove(each);
  const ZORISpecObject_var cap = part.AddModifier("Cap", {70, 40, 3}, {0, 0, 0}, set);
  DesignedPart::Modify(instance, cap);
  follower.Import(set);
  for (const bool isCapped : {true, false, true}) {
    DesignedPart::SetActive(cap, isCapped);
    for (DesignedPart* const each : {&part, &follower}) {
      EXPECT_EQ(each->Update(), "");
      EXPECT_NEAR(each->GetVolume(), isCapped ? 70 * 40 * 3 : 70 * 40 * 6 - 70 * 2, 1e-6);
    }
  }
}

// The block or its modifier is off, and needs something that fails later. Once the modifier has let go of the
// block, or one of the two is deleted, the solid doesn't wait for what fails.
TEST_F(Modifiers, HoldUpNoSolidOnceTheyHaveLeftTheirBlock) {
  struct Case {
    bool isBlockOff;  // else the modifier is off
    void (*leave)(const ZORISpecObject_var& block, const ZORISpecObject_var& modifier);
    double volume;
  };
  const auto release = [](const ZORISpecObject_var&, const ZORISpecObject_var& modifier) {
    EXPECT_EQ(ZORIFmLocalModifier_var(modifier)->UnsetModifiedFeature(nullptr), S_OK);
  };
  const auto removeBlock = [](const ZORISpecObject_var& block, const ZORISpecObject_var&) {
    DesignedPart::Remove(block);
  };
  const auto removeModifier = [](const ZORISpecObject_var&, const ZORISpecObject_var& modifier) {
    DesignedPart::Remove(modifier);
  };
  const double base = 50 * 40 * 6;
  // The volumes hold for the slab raised to 6. The block ends at a height of 10, so 4 of it stand
  // out, which makes 400. The modifier ends at 13, so 7 stand out, which makes 700. If the one
  // that was on is removed, only the slab remains.
  for (const auto& [isBlockOff, leave, volume] : {Case{false, release, base + 400},
                                                  {true, release, base + 700},
                                                  {false, removeBlock, base},
                                                  {true, removeModifier, base}}) {
    DesignedPart part;
    const ZORISpecObject_var slab = part.AddBlock("Slab", {50, 40, 5}, {0, 0, 0});
    // The needed block has a body of its own, so its failure alone doesn't spoil the solid that is
    // measured.
    const ZORISpecObject_var needed =
        part.AddBlock("Needed", {7, 7, 7}, {0, 0, 0}, operand::Added, part.AddBody());
    const ZORISpecObject_var block = part.AddBlock("Block", {10, 10, 5}, {0, 0, 5});
    const ZORISpecObject_var modifier = part.AddModifier("Modifier", {10, 10, 8}, {0, 0, 5});
    const ZORISpecObject_var& off = isBlockOff ? block : modifier;
    DesignedPart::Modify(block, modifier);
    DesignedPart::SetNeeded(off, needed);
    DesignedPart::SetActive(off, false);
    leave(block, modifier);
    EXPECT_EQ(part.Update(), "");

    DesignedPart::SetHeight(needed, -1);
    // This change shows whether the solid was built anew in spite of the failure. Had it waited,
    // the first case would still have the slab of 5 and the whole block: 10000 + 500 instead of
    // 12400.
    DesignedPart::SetHeight(slab, 6);
    EXPECT_NE(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), volume, 1e-6);
  }
}

TEST_F(Modifiers, KeepTheirPlaceWhenASetThatTheyNeedGoes) {
  const ZORISpecObject_var cap = AddCap("Cap", 20), set = m_designed->AddSet();
  DesignedPart::Modify(m_boss, cap);
  DesignedPart::SetNeeded(cap, set);
  // The cap needs the set, but must outlast it, and keep its link to the boss.
  DesignedPart::Remove(set);
  EXPECT_NEAR(UpdatedVolume(), 115000, 1e-6);
}

TEST_F(Modifiers, GoOnDependingOnWhatTheyModifyAsGhosts) {
  const ZORISpecObject_var cap = AddCap("Cap", 20);
  DesignedPart::Modify(m_boss, cap);
  DesignedPart::SetNeeded(cap, m_plate);
  ZORListValZORBaseUnknown_var none;
  // Local work calls this for each block that it hides.
  EXPECT_EQ(TrevalonServices::SwapINAttributesToNeutral(cap, ZORListValZORUnicodeString(), none), S_OK);
  const ZORISpecAttrAccess_var access(cap);
  // Only the ordinary need turns neutral. The link to the boss stays an input of the cap, even
  // when the cap's other inputs are neutral.
  EXPECT_EQ(access->GetQuality(KeyNamed(access, "GoxFeatureTarget")), sp_IN);
  EXPECT_EQ(access->GetQuality(KeyNamed(access, "Needs")), sp_NEUTRAL);
}

}  // namespace
