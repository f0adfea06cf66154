// Imports: a body takes specifications of other bodies, and follows them.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "OwnedList.h"
#include "ReasonOf.h"
#include "ScratchFolder.h"
#include "SpecificationsIn.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "ZORFmImportBehavior.h"
#include "ZORIActivateInternal.h"
#include "ZORIAlias.h"
#include "ZORIFmImportMngt.h"
#include "ZORIInstance.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMmiInternalCopyWithLinkEdition.h"
#include "ZORIMmiResultFreeze.h"
#include "ZORIMove.h"
#include "ZORKeshValue.h"
#include "ZORMathTransformation.h"
#include "ZORMfPubliAnalyse.h"

namespace {

// A part with two bodies: a plate with a boss on it, and a lid that covers the upper half of this boss. When
// the second body imports the boss, only the lower half adds to its volume.
class ImportTest : public testing::Test {
 protected:
  // A block is given by its size and its lowest corner, so the volumes in these tests can be
  // worked out by hand. The plate fills z 0 to 10 and has 60000, the boss fills z 10 to 30 and has
  // 8000, and the lid fills z 20 to 30 and has 60000. An import of the boss into the second body
  // adds 20 x 20 x 10 = 4000 below the lid, which makes 64000.
  ImportTest() {
    m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    m_boss = m_part.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
    m_second = m_part.AddBody();
    m_lid = m_part.AddBlock("Lid", {100, 60, 10}, {0, 0, 20}, operand::Added, m_second);
    EXPECT_EQ(m_part.Update(), "");
  }

  // The first body of this part holds the plate and the boss, 68000 together. GetVolume() without
  // an argument measures this first body, and GetVolume(m_second) the one with the lid.
  DesignedPart m_part;
  ZORISpecObject_var m_boss, m_second, m_lid;
};

}  // namespace

// Goes through three changes of the source in turn: another height, a height that fails, and
// another operand. Each step starts from the state that the step before it left behind.
TEST_F(ImportTest, AnImportFollowsItsSourceInTheSamePart) {
  const ZORISpecObject_var import = m_part.Import(m_boss, m_second);
  ASSERT_TRUE(import);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 64000, 1e-6);

  // The stamp is taken before the change and compared after the update. If it stays the same, the
  // lid wasn't built again, although the import next to it in the same body was.
  const int lidStamp = m_lid->GetUpdateStamp();
  DesignedPart::SetHeight(m_boss, 25);
  EXPECT_EQ(m_part.Update(), "");
  // The boss now reaches from z 10 to 35. Below the lid it adds 4000, and above it 20 x 20 x 5 =
  // 2000, so the body has 60000 + 6000.
  EXPECT_NEAR(m_part.GetVolume(m_second), 66000, 1e-6);
  EXPECT_TRUE(m_part.IsUpToDate());
  EXPECT_EQ(m_lid->GetUpdateStamp(), lidStamp);

  // A negative height makes the boss fail. Both bodies then keep their last good results: 66000
  // with the import, and 60000 + 20 x 20 x 25 = 70000 in the first body.
  DesignedPart::SetHeight(m_boss, -1);
  EXPECT_NE(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 66000, 1e-6);
  EXPECT_NEAR(m_part.GetVolume(), 70000, 1e-6);

  // The height has to be mended first, or the update would still fail. The import takes over the
  // operand of its source as well: the boss now cuts the lid between z 20 and 30, which leaves
  // 60000 - 4000.
  DesignedPart::SetHeight(m_boss, 25);
  DesignedPart::SetOperand(m_boss, operand::Removed);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 56000, 1e-6);
  EXPECT_EQ(m_part.Update(), "");
}

// The third argument of Import says whether the import is linked to its source. Without a link,
// the taller boss changes nothing, and the body stays at 64000 where a linked import would give
// 66000.
TEST_F(ImportTest, AnImportWithoutLinkKeepsWhatItTook) {
  m_part.Import(m_boss, m_second, false);
  EXPECT_EQ(m_part.Update(), "");
  DesignedPart::SetHeight(m_boss, 25);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 64000, 1e-6);
}

// Without a link there is no later update that could bring a good result, so the import is refused
// at once. The reason names the block that fails, also when its whole body was to be imported.
TEST_F(ImportTest, AnImportWithoutLinkTakesNoSourceThatFails) {
  DesignedPart::SetHeight(m_boss, -1);
  EXPECT_NE(m_part.Update(), "");
  // Counted after the failed update and before the imports, to show that a refused import leaves
  // no specification behind in the part.
  const int count = m_part.ListSpecifications().Size();
  for (const ZORISpecObject_var& source : {m_boss, m_part.GetBody()}) {
    SCOPED_TRACE(testing::PrintToString(source));
    const std::string reason = ReasonOf([&] { m_part.Import(source, m_second, false); });
    EXPECT_NE(reason.find("Boss: The height must be greater than 0"), std::string::npos) << reason;
    EXPECT_EQ(m_part.ListSpecifications().Size(), count);
  }
}

// The housing imports the first body, and `assembly` imports the housing's body.
TEST_F(ImportTest, AnImportBringsAlongWhatItsSourceImports) {
  // The first body gives 68000 and the foot 1000, so both the housing and the assembly start with
  // 69000. With the import switched off, only the foot is left in them.
  const ZORISpecObject_var plate = m_part.Find("Plate");
  DesignedPart housing, assembly;
  const ZORISpecObject_var import = housing.Import(m_part.GetBody());
  housing.AddBlock("Foot", {10, 10, 10}, {0, 0, -10});
  EXPECT_EQ(housing.Update(), "");
  assembly.Import(housing.GetBody());
  const auto expect = [&](double volume) {
    // The parts are updated in the order in which they depend on each other. The assembly can only
    // take what the housing has already built, and the housing what the first part has.
    for (DesignedPart* part : {&m_part, &housing, &assembly}) EXPECT_EQ(part->Update(), "");
    EXPECT_NEAR(housing.GetVolume(), volume, 1e-6);
    EXPECT_NEAR(assembly.GetVolume(), volume, 1e-6);
  };
  expect(69000);
  DesignedPart::SetActive(import, false);
  expect(1000);
  DesignedPart::SetActive(import, true);
  expect(69000);

  // The modifier takes the place of the plate with half of its length: 30000 + 8000 for the boss +
  // 1000 for the foot. The change has to pass through two imports to reach the assembly.
  const ZORISpecObject_var half = m_part.AddModifier("Half", {50, 60, 10}, {0, 0, 0});
  DesignedPart::Modify(plate, half);
  expect(39000);
  DesignedPart::SetActive(half, false);  // the plate comes back
  expect(69000);
}

// The lid moves into the first body, and comes back to the second one with the import.
TEST_F(ImportTest, ABlockMayGoWhereItsBodyImportsFrom) {
  // The import is made while the lid still lies in the second body. After the move, the first body
  // has 60000 + 60000 + 4000, as the lid hides the upper half of the boss. The second body has
  // nothing but the import, and so the same volume. Neither the move nor the import may close a
  // circle.
  m_part.Import(m_part.GetBody(), m_second);
  DesignedPart::MoveInto(m_part.GetBody(), m_lid);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(), 124000, 1e-6);
  EXPECT_NEAR(m_part.GetVolume(m_second), 124000, 1e-6);
}

// The second body imports the boss, and the third body imports this import. The third body follows the import
// also when that is frozen or moved.
TEST_F(ImportTest, AnImportOfAnImportStaysWithIt) {
  // The mark lies 100 above the boss and has the same size, so the two don't touch at first: 8000
  // + 8000.
  const ZORISpecObject_var third = m_part.AddBody(), import = m_part.Import(m_boss, m_second);
  m_part.Import(import, third);
  m_part.AddBlock("Mark", {20, 20, 20}, {10, 30, 110}, operand::Added, third);
  const auto expect = [&](double volume) {
    EXPECT_EQ(m_part.Update(), "");
    EXPECT_NEAR(m_part.GetVolume(third), volume, 1e-6);
  };
  expect(16000);
  // While the import is frozen, the third body must see the frozen result of 8000 and not look
  // through it to the boss, which has 10000 by now. After the release, it gets 10000 + 8000.
  const ZORIMmiResultFreeze_var freezable(import);
  freezable->Freeze();
  DesignedPart::SetHeight(m_boss, 25);
  expect(16000);
  freezable->Unfreeze();
  expect(18000);
  // The boss goes back to 20 so that the import has exactly the size of the mark when it is moved
  // onto it below.
  DesignedPart::SetHeight(m_boss, 20);
  expect(16000);
  // The link has to be broken before the move, because an import that is still linked stays where
  // its source is. The first nine coefficients are the rotation, here none, and the last three the
  // shift, here 100 upwards.
  ZORIMechanicalImportInternal_var(import)->BreakLink();
  const double coefficients[] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 100};
  ZORIMove_var(import)->Move(ZORMathTransformation(coefficients));
  expect(8000);  // the import stands where the mark is
}

// An application moves the housing's import onto the mark, and back.
TEST_F(ImportTest, AnImportFollowsWhereAnApplicationPutsItsSource) {
  // The import in the housing is itself the source of the import in the other part. The place is
  // set on the first one, and the second one has to show it.
  DesignedPart housing, other;
  const ZORISpecObject_var import = housing.Import(m_part.GetBody());
  EXPECT_EQ(housing.Update(), "");
  other.AddBlock("Mark", {100, 60, 10}, {0, 0, 10});
  other.Import(import);
  EXPECT_EQ(other.Update(), "");
  // Raised by 10, the plate coincides with the mark, and the boss stands on top of both: 60000 +
  // 8000. At its old place, the plate lies below the mark, which hides the lower half of the boss:
  // 60000 + 60000 + 4000.
  const double coefficients[] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 10};
  ZORMathTransformation toMark(coefficients);
  // The null pointer takes the placement away again, and the import returns to where its source
  // is.
  for (const auto& [place, volume] : {std::pair(&toMark, 68000.), {nullptr, 124000.}}) {
    EXPECT_EQ(ZORIFmImportMngt_var(import)->SetUserTransfo(place), S_OK);
    EXPECT_EQ(housing.Update(), "");
    EXPECT_EQ(other.Update(), "");
    EXPECT_NEAR(other.GetVolume(), volume, 1e-6);
  }
}

// An import of something empty has no shape and no operand that it could take at first. It has to
// notice the first content of both operands later on.
TEST_F(ImportTest, WhatWasEmptyIsFollowedOnceItHasContent) {
  DesignedPart housing;
  const std::pair<ZORISpecObject_var, BodyType> sources[] = {
      {m_part.AddBody(), {}}, {m_part.AddSet(), {}}, {m_part.AddBody(DressedBody), DressedBody}};
  // The target gets the same body type as the source. The set belongs to the first body, and so
  // goes with the default type.
  for (const auto& [source, type] : sources) {
    SCOPED_TRACE(testing::PrintToString(source));
    const ZORISpecObject_var target = housing.AddBody(type);
    housing.Import(source, target);
    EXPECT_EQ(housing.Update(), "");
    // The late block has 10 x 10 x 20 = 2000, and the hole takes 10 x 10 x 5 = 500 from it.
    m_part.AddBlock("Late", {10, 10, 20}, {0, 0, 50}, operand::Added, source);
    m_part.AddBlock("Hole", {10, 10, 5}, {0, 0, 50}, operand::Removed, source);
    EXPECT_EQ(m_part.Update(), "");
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(target), 1500, 1e-6);
  }
}

// The housing has a lid like the one in the second body, so the volumes are the same as for an
// import within one part.
TEST_F(ImportTest, AnImportFollowsItsSourceInAnotherDocument) {
  DesignedPart housing;
  housing.AddBlock("Lid", {100, 60, 10}, {0, 0, 20});
  ASSERT_TRUE(housing.Import(m_boss));
  EXPECT_EQ(housing.Update(), "");
  EXPECT_NEAR(housing.GetVolume(), 64000, 1e-6);
  // The import becomes out of date through the update of its source's part. Until the housing is
  // updated too, it merely knows that there is something to fetch.
  DesignedPart::SetHeight(m_boss, 25);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_FALSE(housing.IsUpToDate());
  EXPECT_EQ(housing.Update(), "");
  EXPECT_NEAR(housing.GetVolume(), 66000, 1e-6);

  // This time only the housing's body is updated, and not the whole part. The boss reaches from z
  // 10 to 40 and adds 4000 below the lid and 4000 above it.
  DesignedPart::SetHeight(m_boss, 30);
  EXPECT_EQ(m_part.Update(), "");
  housing.GetBody()->Update(nullptr);
  EXPECT_NEAR(housing.GetVolume(), 68000, 1e-6) << "nobody asked the whole part";
}

// The slot that comes with the body cuts the base of the other part, too.
TEST_F(ImportTest, AWholeBodyIsImportedOperandByOperand) {
  // The slot reaches from z -10 to 30 and misses the boss. It takes 40 x 10 x 10 = 4000 from the
  // plate, and as much from the base, which fills z -10 to 0: 64000 + 56000. An import that took
  // just the finished solid would leave the base whole and give 124000.
  m_part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(), 64000, 1e-6);
  DesignedPart other;
  other.AddBlock("Base", {100, 60, 10}, {0, 0, -10});
  ASSERT_TRUE(other.Import(m_part.GetBody()));
  EXPECT_EQ(other.Update(), "");
  EXPECT_NEAR(other.GetVolume(), 120000, 1e-6);
}

// Pieces that are added to the set or removed from it after the import must come and go in the
// importing body.
TEST_F(ImportTest, ASetIsFollowedPieceByPiece) {
  const ZORISpecObject_var set = m_part.AddSet();
  const auto addBlock = [&](const char* name, double height, double x) {
    return m_part.AddBlock(name, {10, 10, height}, {x, 30, 30}, operand::Added, set);
  };
  // The blocks stand on the lid, from z 30 upwards, so they count with their full volumes: 60000 +
  // 3 x 1000.
  addBlock("First", 10, 40);
  const ZORISpecObject_var second = addBlock("Second", 10, 60);
  addBlock("Third", 10, 80);
  EXPECT_EQ(m_part.Update(), "");
  ASSERT_TRUE(m_part.Import(set, m_second));
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 63000, 1e-6);

  // One update has to handle both a piece that went and one that came. The first and third block
  // give 1000 each, and the fourth one 10 x 10 x 20 = 2000.
  DesignedPart::Remove(second);
  addBlock("Fourth", 20, 20);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 64000, 1e-6);
}

// An import of a set has the shape of a modifier only while the modifier lies in the set, too. Else the
// import has the modified block.
TEST_F(ImportTest, ASetIsFollowedWithTheModifiersThatItHolds) {
  // One part imports the set before the modifier has been built, and the other afterwards. Both
  // must give the same volumes from then on.
  DesignedPart early, late;
  const ZORISpecObject_var set = m_part.AddSet(), body = m_part.GetBody();
  DesignedPart::MoveInto(set, m_boss);
  const ZORISpecObject_var taller = m_part.AddModifier("Taller", {20, 20, 30}, {10, 30, 10}, set);
  DesignedPart::Modify(m_boss, taller);
  early.Import(set);
  EXPECT_EQ(m_part.Update(), "");
  late.Import(set);
  const auto expect = [&](double volume) {
    EXPECT_EQ(m_part.Update(), "");
    for (DesignedPart* part : {&early, &late}) {
      EXPECT_EQ(part->Update(), "");
      EXPECT_NEAR(part->GetVolume(), volume, 1e-6);
    }
  };
  // The modifier has 20 x 20 x 30 = 12000, and the boss by itself 8000. Outside of the set, the
  // modifier isn't part of what is imported, so the boss shows with its own shape.
  expect(12000);
  DesignedPart::MoveInto(body, taller);
  expect(8000);
  // The new height shows as long as the modifier is outside. Back in the set, the modifier covers
  // it with 12000 again, and once it is removed, 20 x 20 x 25 = 10000 comes to light.
  DesignedPart::SetHeight(m_boss, 25);
  expect(10000);
  DesignedPart::MoveInto(set, taller);
  expect(12000);
  DesignedPart::Remove(taller);
  expect(10000);
}

// The set's only block is off, and its modifier lies outside of the set: the import has nothing to take, and
// must not wait for anything.
TEST_F(ImportTest, ASetThatGivesNothingKeepsNoPartLateAfterReopening) {
  const ScratchFolder folder;
  const std::string file = (folder / "Part").string();
  {
    // This part lives in a block of its own, so it is closed before the file is opened again
    // below. The update comes before saving, so anything that is out of date after reopening comes
    // from the loading itself.
    DesignedPart part;
    const ZORISpecObject_var set = part.AddSet(), other = part.AddBody(),
                             pin = part.AddBlock("Pin", {10, 10, 10}, {0, 0, 0}, operand::Added, set);
    part.Import(set, other);
    DesignedPart::Modify(pin, part.AddModifier("Taller", {10, 10, 20}, {0, 0, 0}));
    DesignedPart::SetActive(pin, false);
    EXPECT_EQ(part.Update(), "");
    part.Save(file);
  }
  EXPECT_TRUE(DesignedPart(file).IsUpToDate());
}

// The sets and blocks in the body give nothing either.
TEST_F(ImportTest, ABodyThatIsSwitchedOffGivesNothing) {
  // The boss is imported by itself, in a set, and with the whole body. The body is what is
  // switched, so all three sources have to go off with it.
  const ZORISpecObject_var body = m_part.GetBody(), set = m_part.AddSet();
  DesignedPart::MoveInto(set, m_boss);
  DesignedPart other;
  // Remembers where each import went and which volume it gives while the body is on. The part is
  // held by reference, so both parts have to outlive the list.
  struct Import {
    DesignedPart& part;
    ZORISpecObject_var target;
    double volume;
  };
  std::vector<Import> imports;
  // Each round adds six new imports, three in each part, and then checks those of the earlier
  // rounds as well. Thus imports made while the body was on must become empty, and imports made
  // while it was off must fill once it goes on.
  for (const bool isActive : {true, false, true}) {
    DesignedPart::SetActive(body, isActive);
    EXPECT_EQ(m_part.Update(), "");
    EXPECT_NEAR(DesignedPart::GetVolumeOf(body), isActive ? 68000 : 0, 1e-6);
    EXPECT_NEAR(m_part.GetVolume(), isActive ? 68000 : 0, 1e-6);
    // The part with the body comes first, as it was updated above. Its update at the end of the
    // pass also brings its new imports up to date.
    for (DesignedPart* part : {&m_part, &other}) {
      for (const auto& [source, volume] : {std::pair{body, 68000}, {set, 8000}, {m_boss, 8000}}) {
        imports.push_back({*part, part->AddBody(), static_cast<double>(volume)});
        part->Import(source, imports.back().target);
      }
      EXPECT_EQ(part->Update(), "");
    }
    for (const auto& [part, target, volume] : imports) {
      EXPECT_NEAR(part.GetVolume(target), isActive ? volume : 0, 1e-6);
    }
  }
}

// Until the part of the block is updated, the import stays as it is: the designer there may just be trying
// something.
TEST_F(ImportTest, ABlockInAnotherPartGoesOffAndOnWithTheUpdateOfThat) {
  // The instance is built from a copy of the boss, so its content gives the same 8000 as the boss
  // itself.
  const ZORISpecObject_var instance = m_part.Instantiate(DesignedPart::MakeTemplate("Boss", {m_boss}));
  EXPECT_EQ(m_part.Update(), "");
  OwnedList<ZORListValZORBaseUnknown_var> inside;
  ListSpecificationsInInstance(instance, inside);
  // Switches off the source itself, then the body around it, and then the instance around a block
  // inside it. Each case ends with everything on again, so the next one starts from the same
  // state.
  for (const auto& [source, off] :
       {std::pair{m_boss, m_boss}, {m_boss, m_part.GetBody()}, {ZORISpecObject_var(inside[1]), instance}}) {
    SCOPED_TRACE(testing::PrintToString(off));
    DesignedPart other;
    other.Import(source);
    EXPECT_EQ(other.Update(), "");
    for (const bool isActive : {false, true}) {
      DesignedPart::SetActive(off, isActive);
      // The switch alone mustn't reach the other part. An update there changes nothing either: it
      // still has 8000 after switching off, and 0 after switching on.
      EXPECT_TRUE(other.IsUpToDate());
      EXPECT_EQ(other.Update(), "");
      EXPECT_NEAR(other.GetVolume(), isActive ? 0 : 8000, 1e-6);
      // Now the part of the source is updated. Only this makes the import out of date, and its
      // next update takes the new state.
      EXPECT_EQ(m_part.Update(), "");
      EXPECT_FALSE(other.IsUpToDate());
      EXPECT_EQ(other.Update(), "");
      EXPECT_NEAR(other.GetVolume(), isActive ? 8000 : 0, 1e-6);
    }
  }
}

TEST_F(ImportTest, ABodyThatFailsAndIsSwitchedOffIsNobodysTrouble) {
  DesignedPart other;
  other.Import(m_part.GetBody());
  EXPECT_EQ(other.Update(), "");
  // The order matters: the body fails first, and is switched off while it is still broken. The
  // importing part has a good result from before, which it must give up without telling of a
  // failure.
  DesignedPart::SetHeight(m_boss, -1);
  EXPECT_NE(m_part.Update(), "");
  DesignedPart::SetActive(m_part.GetBody(), false);
  // The answer of this update isn't checked. What counts is that the other part is updated without
  // a message and is empty afterwards.
  m_part.Update();
  EXPECT_EQ(other.Update(), "");
  EXPECT_EQ(other.TakeFailures(), std::vector<std::string>());
  EXPECT_NEAR(other.GetVolume(), 0, 1e-6);
}

TEST_F(ImportTest, WhatMovesBetweenBodiesGoesOffAndOnWithThem) {
  // The set takes the boss along, so one part follows the block and the other one the set around
  // it.
  const ZORISpecObject_var set = m_part.AddSet(), off = m_part.AddBody();
  DesignedPart::MoveInto(set, m_boss);
  EXPECT_EQ(m_part.Update(), "");
  DesignedPart ofBlock, ofSet;
  ofBlock.Import(m_boss);
  ofSet.Import(set);
  DesignedPart::SetActive(off, false);
  // The set starts in the first body, which is on, goes to the body that is off, and then to a new
  // one that is on. The bodies in the list are made before the loop begins. The imports must give
  // 8000, 0 and 8000, though neither the set nor the boss was switched.
  for (const ZORISpecObject_var& body : {ZORISpecObject_var(m_part.GetBody()), off, m_part.AddBody()}) {
    DesignedPart::MoveInto(body, set);
    EXPECT_EQ(m_part.Update(), "");
    for (DesignedPart* part : {&ofBlock, &ofSet}) {
      EXPECT_EQ(part->Update(), "");
      EXPECT_NEAR(part->GetVolume(), body == off ? 0 : 8000, 1e-6);
    }
  }
}

// Runs with both body types. The block has 10 x 10 x 30 = 3000 at first.
TEST(Imports, OfABodyThatIsSwitchedOffTakeNoChangesOfIt) {
  for (const BodyType& type : {BodyType(), DressedBody}) {
    SCOPED_TRACE(type.shape);
    DesignedPart source(type), follower(type);
    const ZORISpecObject_var block = source.AddBlock("Block", {10, 10, 30}, {0, 0, 0});
    EXPECT_EQ(source.Update(), "");
    follower.Import(source.GetBody());
    const auto expect = [&](double volume) {
      EXPECT_EQ(source.Update(), "");
      EXPECT_EQ(follower.Update(), "");
      EXPECT_NEAR(follower.GetVolume(), volume, 1e-6);
    };
    expect(3000);
    DesignedPart::SetActive(source.GetBody(), false);
    expect(0);
    // The height changes while the body is off, and the import must stay empty. The change isn't
    // lost, though: when the body goes on again, the follower gets 10 x 10 x 40 = 4000 and not the
    // 3000 from before.
    DesignedPart::SetHeight(block, 40);
    expect(0);
    DesignedPart::SetActive(source.GetBody(), true);
    expect(4000);
  }
}

TEST_F(ImportTest, ABodyIsFollowedWithAllItsOperands) {
  // The slot starts at z 0 here, so it cuts the plate but not the cover below it: 56000 + 60000 =
  // 116000.
  const ZORISpecObject_var slot = m_part.AddBlock("Slot", {40, 10, 40}, {50, 10, 0}, operand::Removed);
  DesignedPart::Remove(m_boss);
  EXPECT_EQ(m_part.Update(), "");
  DesignedPart housing;
  housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -10});
  ASSERT_TRUE(housing.Import(m_part.GetBody()));
  EXPECT_EQ(housing.Update(), "");
  EXPECT_NEAR(housing.GetVolume(), 116000, 1e-6);

  // The plate becomes twice as thick and the slot goes through all of it: 100 x 60 x 20 - 40 x 10
  // x 20 = 112000, and 60000 for the cover. The import has to bring both operands up to date.
  DesignedPart::SetHeight(m_part.Find("Plate"), 20);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_EQ(housing.Update(), "");
  EXPECT_NEAR(housing.GetVolume(), 172000, 1e-6);
}

// The housing imports the flange. While the flange is closed, the import keeps its shape. Once the flange is
// open and updated, the import follows, even if nobody saves the flange.
TEST_F(ImportTest, AnImportIsFollowedAfterReopening) {
  // The files lie in a scratch folder that is declared first, so it outlives the parts that are
  // saved to it and opened from it.
  const ScratchFolder folder;
  const std::string flangeFile = (folder / "Flange").string(), housingFile = (folder / "Housing").string();
  {
    // Both parts are updated before they are saved, and both are closed at the end of this block.
    // So the housing is opened below without its source.
    DesignedPart flange;
    flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    flange.AddBlock("Slot", {40, 10, 40}, {50, 10, 0}, operand::Removed);
    EXPECT_EQ(flange.Update(), "");
    DesignedPart housing;
    housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -10});
    housing.Import(flange.GetBody());
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), 116000, 1e-6);
    flange.Save(flangeFile);
    housing.Save(housingFile);
  }
  {
    // The import's shape comes from the housing's own file, as the flange isn't open.
    DesignedPart housing(housingFile);
    EXPECT_TRUE(housing.IsUpToDate());
    EXPECT_NEAR(housing.GetVolume(), 116000, 1e-6);
    housing.AddBlock("Foot", {10, 10, 10}, {0, 0, -20});
    EXPECT_EQ(housing.Update(), "") << "the source isn't open";
    EXPECT_NEAR(housing.GetVolume(), 117000, 1e-6);
    // Changes to the housing's own cover make the body build again around the import: 30000 +
    // 56000 + 1000 with half the thickness. The import has to give its 56000 each time, without
    // its source.
    for (const auto& [height, volume] : {std::pair(5, 87000), std::pair(10, 117000)}) {
      DesignedPart::SetHeight(housing.Find("Cover"), height);
      EXPECT_EQ(housing.Update(), "");
      EXPECT_NEAR(housing.GetVolume(), volume, 1e-6);
    }
    EXPECT_TRUE(housing.TakeFailures().empty()) << "a closed source counts as unchanged";

    // Opens the source, gives its plate this height, and closes the source without saving.
    const auto follow = [&](double height, double volume) {
      // The flange is read from its file anew in each call, so its plate starts with the saved
      // height and not with the one from the call before. It closes when the lambda returns, after
      // the housing has been updated.
      DesignedPart flange(flangeFile);
      DesignedPart::SetHeight(flange.Find("Plate"), height);
      EXPECT_EQ(flange.Update(), "");
      EXPECT_FALSE(housing.IsUpToDate());
      EXPECT_EQ(housing.Update(), "");
      EXPECT_NEAR(housing.GetVolume(), volume, 1e-6);
    };
    // With the height 20, the plate less its slot has 120000 - 8000, and the cover and the foot
    // add 61000, which makes 173000. The height 30 gives 180000 - 12000 + 61000 = 229000.
    follow(20, 173000);
    follow(30, 229000);

    // The import's link is switched on again, but the source is closed before the update.
    const ZORIActivateInternal_var link(housing.ListSpecifications()[2]);
    {
      // The flange gets its new height while the link is off, so the housing's update leaves the
      // import alone. The link goes on only after that, and then the flange is saved and closed
      // before the housing is updated again.
      DesignedPart flange(flangeFile);
      EXPECT_EQ(link->Deactivate(), S_OK);
      DesignedPart::SetHeight(flange.Find("Plate"), 40);
      EXPECT_EQ(flange.Update(), "");
      EXPECT_EQ(housing.Update(), "");
      EXPECT_EQ(link->Activate(), S_OK);
      flange.Save(flangeFile);
    }
    // Nothing can be fetched from the closed flange, so the import keeps 229000 and doesn't fail.
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), 229000, 1e-6);
    // The saved flange already has the height 40, but the housing must still see that it is late,
    // and catch up: 240000 - 16000 + 61000 = 285000.
    follow(40, 285000);
  }
}

// Answers why the import is refused; empty when it isn't.
static std::string TryToImport(DesignedPart& part, const ZORISpecObject_var& source,
                               ZORFmFunctionalImportContext options = {}) {
  // Takes no target, so the import goes where the part puts it by default, and asks for a link.
  return ReasonOf([&] { part.Import(source, {}, true, options); });
}

// The housing already follows the first part. If this part followed the housing as well, neither
// could be updated before the other.
TEST_F(ImportTest, PartsThatImportEachOtherAreRefused) {
  DesignedPart housing;
  housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -10});
  housing.Import(m_part.GetBody());
  EXPECT_EQ(housing.Update(), "");
  // The refusal must leave the part as it was: the same number of specifications, an update
  // without messages, and the volume 68000.
  const int count = m_part.ListSpecifications().Size();
  EXPECT_NE(TryToImport(m_part, housing.GetBody()), "");
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_EQ(m_part.ListSpecifications().Size(), count);
  EXPECT_NEAR(m_part.GetVolume(), 68000, 1e-6);
}

// Two faces of the rib lie so close to faces of the plate that the modeler can't join both blocks.
TEST_F(ImportTest, ABodyWhoseBlocksCantBeJoinedTellsWhichBlockToMove) {
  // The blocks are fine by themselves, and the failure comes up when they are joined. The refusal
  // must still quote the name of a block, since a message about the body alone wouldn't tell the
  // designer where to look.
  DesignedPart housing;
  m_part.AddBlock("Rib", {14, 9, 8}, {60, 0.0001, 0.0001});
  EXPECT_NE(m_part.Update(), "");
  const std::string refusal = TryToImport(housing, m_part.GetBody());
  EXPECT_NE(refusal.find("\"Rib\""), std::string::npos) << refusal;
}

TEST_F(ImportTest, APartMayTakeOnlyWhatIsPublished) {
  DesignedPart housing;
  housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -10});
  // This option makes the import refuse a source that isn't published. The same import is tried
  // twice, and nothing but the publication changes in between.
  ZORFmFunctionalImportContext onlyPublished;
  onlyPublished.behavior = ZORFmImportBehavior_AuthorizedOnlyPublishedElements;
  EXPECT_NE(TryToImport(housing, m_part.GetBody(), onlyPublished), "");
  DesignedPart::Publish(m_part.GetBody(), "Mating");
  EXPECT_EQ(TryToImport(housing, m_part.GetBody(), onlyPublished), "");
  EXPECT_EQ(housing.Update(), "");
  // The cover lies below the plate and touches it without overlapping: 60000 + 68000.
  EXPECT_NEAR(housing.GetVolume(), 128000, 1e-6);
}

TEST_F(ImportTest, AFrozenImportKeepsItsResult) {
  const ZORISpecObject_var import = m_part.Import(m_boss, m_second);
  EXPECT_EQ(m_part.Update(), "");
  const ZORIMmiResultFreeze_var freezable(import);
  ASSERT_TRUE(freezable);
  // The boss changes after the freeze, and the update must succeed without passing this on. The
  // change isn't forgotten: the first update after the release brings the 66000.
  EXPECT_EQ(freezable->Freeze(), S_OK);
  DesignedPart::SetHeight(m_boss, 25);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 64000, 1e-6);
  EXPECT_EQ(freezable->Unfreeze(), S_OK);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 66000, 1e-6);
}

// Unfreeze doesn't switch an import on. Once the import is switched on, it follows its source.
TEST_F(ImportTest, AnImportMayBeReleasedWhileItIsSwitchedOff) {
  // The whole first body is imported next to the lid: 60000 + 60000, and 4000 for the lower half
  // of the boss.
  const ZORISpecObject_var import = m_part.Import(m_part.GetBody(), m_second);
  EXPECT_EQ(m_part.Update(), "");
  DesignedPart::SetActive(import, false);
  DesignedPart::SetHeight(m_boss, 25);
  // The import was switched off and not frozen. The release must leave it off, so the second body
  // has nothing but its lid.
  ZORIMmiResultFreeze_var(import)->Unfreeze();
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 60000, 1e-6);
  DesignedPart::SetActive(import, true);
  EXPECT_EQ(m_part.Update(), "");
  // The boss was made taller while the import was off. It now adds 4000 below the lid and 2000
  // above it: 60000 + 60000 + 6000.
  EXPECT_NEAR(m_part.GetVolume(m_second), 126000, 1e-6);
}

// One update is enough, although the import is released while its source is still out of date.
TEST_F(ImportTest, AReleasedImportFollowsASourceThatWasRepaired) {
  // A chain of two imports: the second body follows the first, and the third body follows the
  // second. The last link is the one that is frozen.
  const ZORISpecObject_var third = m_part.AddBody();
  m_part.Import(m_part.GetBody(), m_second);
  const ZORIMmiResultFreeze_var freezable(m_part.Import(m_second, third));
  EXPECT_EQ(m_part.Update(), "");
  freezable->Freeze();
  // The frozen import misses the slot, and then the failure of the boss. When it is released, the
  // boss has its old height back, but the slot still has to arrive.
  m_part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
  EXPECT_EQ(m_part.Update(), "");
  DesignedPart::SetHeight(m_boss, -1);
  EXPECT_NE(m_part.Update(), "");
  // The boss is mended but not updated yet when the import is released. The import mustn't settle
  // for the state that its source has at this moment.
  DesignedPart::SetHeight(m_boss, 20);
  freezable->Unfreeze();
  EXPECT_EQ(m_part.Update(), "");
  // The third body has nothing but the import of the second one, so equal volumes show that it
  // caught up completely.
  EXPECT_NEAR(m_part.GetVolume(third), m_part.GetVolume(m_second), 1e-6);
}

TEST_F(ImportTest, AnImportWhoseLinkWasBrokenStaysAndCanBeMoved) {
  const ZORISpecObject_var import = m_part.Import(m_boss, m_second);
  EXPECT_EQ(m_part.Update(), "");
  const double coefficients[] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 100};
  const ZORMathTransformation lift(coefficients);
  // S_FALSE says that the call did nothing, and it isn't an error. A moved import would contradict
  // its link.
  EXPECT_EQ(ZORIMove_var(import)->Move(lift), S_FALSE) << "it stands where its source is";
  // From here on, the import keeps the shape that it has. The boss grows to 25, but the body stays
  // at 64000.
  EXPECT_EQ(ZORIMechanicalImportInternal_var(import)->BreakLink(), S_OK);
  DesignedPart::SetHeight(m_boss, 25);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 64000, 1e-6);
  EXPECT_EQ(ZORIMove_var(import)->Move(lift), S_OK);
  EXPECT_EQ(m_part.Update(), "");
  // The import now stands from z 110 to 130, clear of the lid, so it adds its full 8000 and not
  // just the lower half.
  EXPECT_NEAR(m_part.GetVolume(m_second), 68000, 1e-6);
}

// An application moves the import, and then turns it by a quarter. A block that cuts off a corner afterwards
// must meet the plate in its new place.
TEST_F(ImportTest, MovesOfAWholeBodyAddUp) {
  const ScratchFolder folder;
  const std::string file = folder / "moved.part";
  // The first three numbers are where the x axis goes, the next three are for y and then z, and
  // the last three are the shift. So the first move shifts by 10 along x and by 100 along z, and
  // the second turns x into y and y into -x.
  const double up[] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 10, 0, 100};
  const double quarterTurn[] = {0, 1, 0, -1, 0, 0, 0, 0, 1, 0, 0, 0};
  m_part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
  EXPECT_EQ(m_part.Update(), "");
  {
    DesignedPart other;
    other.AddBlock("Base", {100, 60, 10}, {0, 0, 0});
    // The import is made without a link, so it can be moved at once.
    const ZORISpecObject_var import = other.Import(m_part.GetBody(), {}, false);
    EXPECT_EQ(other.Update(), "");
    EXPECT_NEAR(other.GetVolume(), 64000, 1e-6) << "the slot cuts the base, too";
    // The second move has to work on the result of the first. The plate goes from x 0 to 100 to x
    // 10 to 110, and after the turn it lies at x -60 to 0 and y 10 to 110.
    for (const double* coefficients : {up, quarterTurn}) {
      EXPECT_EQ(ZORIMove_var(import)->Move(ZORMathTransformation(coefficients)), S_OK);
    }
    EXPECT_EQ(other.Update(), "");
    // The slot moved away with the plate, so it no longer cuts the base: 60000 + 64000.
    EXPECT_NEAR(other.GetVolume(), 124000, 1e-6);
    other.Save(file);
  }
  DesignedPart other(file);
  // The block meets the plate at x -60 to -50 and y 100 to 110, and takes 10 x 10 x 10 = 1000. If
  // one of the moves were lost or done in the other order, this corner would be elsewhere. The
  // part comes from its file here, so the moves have to be saved too.
  other.AddBlock("Corner", {10, 10, 40}, {-60, 100, 90}, operand::Removed);
  EXPECT_EQ(other.Update(), "");
  EXPECT_NEAR(other.GetVolume(), 123000, 1e-6) << "the far corner of the plate";
}

TEST_F(ImportTest, AnImportMayTakeOneOperandOnly) {
  m_part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
  EXPECT_EQ(m_part.Update(), "");
  DesignedPart housing;
  housing.AddBlock("Base", {100, 60, 10}, {0, 0, -10});
  // The options hold a pointer to this list and not a copy, so the list has to live as long as
  // they are used, and a name that is appended later counts for the next import.
  ZORListValZORUnicodeString added;
  added.Append(operand::Added);
  ZORFmFunctionalImportContext options;
  options.operandNames = &added;
  housing.Import(m_part.GetBody(), {}, true, options);
  EXPECT_EQ(housing.Update(), "");
  // Without the slot, nothing is cut from the plate or the base: 60000 + 68000.
  EXPECT_NEAR(housing.GetVolume(), 128000, 1e-6);

  const int count = housing.ListSpecifications().Size();
  // The list now holds a good name and an unknown one. The import is refused as a whole, and takes
  // nothing for the good name either.
  added.Append("Aded");
  EXPECT_THROW(housing.Import(m_part.GetBody(), {}, true, options), std::runtime_error);
  EXPECT_EQ(housing.ListSpecifications().Size(), count);
}

// Before its first block comes, the housing has only an import of what another body removes.
TEST_F(ImportTest, AnImportFollowsTheFirstBlockOfItsSource) {
  m_part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
  EXPECT_EQ(m_part.Update(), "");
  DesignedPart housing, machine;
  // The import brings the slot alone. As there is nothing to cut yet, the housing is empty, and so
  // is the machine that imports it.
  ZORListValZORUnicodeString removed;
  removed.Append(operand::Removed);
  ZORFmFunctionalImportContext options;
  options.operandNames = &removed;
  housing.Import(m_part.GetBody(), {}, true, options);
  EXPECT_EQ(housing.Update(), "");
  machine.Import(housing.GetBody());
  EXPECT_EQ(machine.Update(), "");
  // The base gives the slot something to cut: 60000 - 4000. The machine has to get the base and
  // the slot, although its import was made when the housing had no block of its own.
  housing.AddBlock("Base", {100, 60, 10}, {0, 0, 0});
  for (DesignedPart* part : {&housing, &machine}) {
    EXPECT_EQ(part->Update(), "");
    EXPECT_NEAR(part->GetVolume(), 56000, 1e-6);
  }
}

TEST_F(ImportTest, ABodyImportedIntoItselfGetsANewOne) {
  // The number of bodies is checked with ASSERT, because the last one is read from the list below.
  ASSERT_EQ(m_part.ListBodies().size(), 2u);
  // No target is given, so the import would go into the body that it takes from, which can't
  // follow itself. A third body appears instead and gets a copy of the 68000, while the first body
  // stays as it is.
  m_part.Import(m_part.GetBody());
  EXPECT_EQ(m_part.Update(), "");
  ASSERT_EQ(m_part.ListBodies().size(), 3u);
  EXPECT_NEAR(m_part.GetVolume(), 68000, 1e-6);
  EXPECT_NEAR(m_part.GetVolume(m_part.ListBodies().back()), 68000, 1e-6);
}

TEST_F(ImportTest, AnImportTakesAnotherSourceUnlessItIsFrozen) {
  const ZORISpecObject_var import = m_part.Import(m_boss, m_second);
  const ZORISpecObject_var rib = m_part.AddBlock("Rib", {30, 10, 20}, {60, 10, 10});
  EXPECT_EQ(m_part.Update(), "");
  const ZORIMmiInternalCopyWithLinkEdition_var edition(import);
  ASSERT_TRUE(edition);
  ZORIMmiResultFreeze_var(import)->Freeze();
  // A frozen import keeps its result, so a new source is refused. It is released before the next
  // attempt, so the refusal there comes from the source and not from the freeze.
  EXPECT_TRUE(Failed(edition->ReplaceInput(rib, FALSE)));
  ZORIMmiResultFreeze_var(import)->Unfreeze();
  EXPECT_TRUE(Failed(edition->ReplaceInput(m_part.GetBody(), FALSE))) << "one block can't become many";
  EXPECT_EQ(edition->ReplaceInput(rib, FALSE), S_OK);
  EXPECT_EQ(m_part.Update(), "");
  // The rib reaches from z 10 to 30 like the boss, and its lower half has 30 x 10 x 10 = 3000. The
  // refused attempts must have left the import able to take it.
  EXPECT_NEAR(m_part.GetVolume(m_second), 63000, 1e-6);
}

TEST_F(ImportTest, AnImportTakesNoSourceThatNeedsItOrIsOfAnotherKindOrPart) {
  DesignedPart other;
  // Makes a chain: the third body imports the import in the second one. Whatever lies further down
  // the chain needs the import and can't become its source.
  const ZORISpecObject_var import = m_part.Import(m_boss, m_second), third = m_part.AddBody();
  const ZORISpecObject_var further = m_part.Import(import, third);
  EXPECT_EQ(m_part.Update(), "");
  const ZORISpecObject_var outside = other.AddBlock("Boss", {10, 10, 10}, {0, 0, 0});
  const ZORISpecObject_var ofSet = m_part.Import(m_part.AddSet(), m_part.AddBody());  // made up of pieces
  // In this order: the import itself, an import of it, the body that holds it, the body that holds
  // the further import, a body where one block is expected, a block of another part, and an import
  // that consists of pieces.
  for (const ZORISpecObject_var& source :
       {import, further, m_second, third, m_part.GetBody(), outside, ofSet}) {
    EXPECT_TRUE(Failed(ZORIMmiInternalCopyWithLinkEdition_var(import)->ReplaceInput(source, FALSE)))
        << source->GetName().GetText();
  }
  // After seven refusals, the import must still follow the boss. The third body has no lid, so the
  // boss counts there with its full 20 x 20 x 25 = 10000.
  DesignedPart::SetHeight(m_boss, 25);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(m_second), 66000, 1e-6);
  EXPECT_NEAR(m_part.GetVolume(third), 10000, 1e-6);
}

TEST_F(ImportTest, AnImportIsNamedAfterThePublicationOfItsSource) {
  const ZORISpecObject_var publication = ZORMfPubliAnalyse::Publish(m_boss, "Mating");
  DesignedPart housing;
  const ZORIAlias_var import(housing.Import(m_boss));
  EXPECT_EQ(housing.Update(), "");
  // Gives the boss a new height each time, so that there is something to update, and checks on the
  // way that the link still works. The boss has a base of 20 x 20, hence 400 for each unit of
  // height. The alias and the displayed name must agree.
  const auto nameAfterChange = [&](double height) {
    DesignedPart::SetHeight(m_boss, height);
    EXPECT_EQ(m_part.Update(), "");
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), 400 * height, 1e-6);
    EXPECT_EQ(ZORISpecObject_var(import)->GetDisplayName(), import->GetAlias());
    return std::string(import->GetAlias().GetText());
  };
  // The name consists of the part's name, an exclamation mark and the name of the publication. It
  // follows when the publication is renamed.
  EXPECT_EQ(nameAfterChange(25), "Part!Mating");
  ZORIAlias_var(publication)->SetAlias("Seat");
  EXPECT_EQ(nameAfterChange(30), "Part!Seat");
  // Only the publication goes, and not the boss. The import goes on following the boss, but has no
  // new name to take.
  TrevalonBasicServices::RemoveFeature(publication);
  EXPECT_EQ(nameAfterChange(35), "Part!Seat") << "it keeps its name";
}

TEST_F(ImportTest, APublicationMayBearTheNameOfItsElementButNotOfAnotherOne) {
  // Publishes the element as Lug in each case. The name of the import shows which name the
  // publication really got.
  const auto expectNamed = [&](const ZORISpecObject_var& element, const std::string& name) {
    DesignedPart::Publish(element, "Lug");
    DesignedPart housing;
    const ZORISpecObject_var import = housing.Import(element);
    EXPECT_EQ(m_part.Update() + housing.Update(), "");
    EXPECT_EQ(import->GetDisplayName().GetText(), name);
  };
  // In the second round, the names must come out the same as in the first. So the removal of the
  // block has to free its name, or the new block would be called something else.
  for (int i = 0; i < 2; ++i) {
    const ZORISpecObject_var lug = m_part.AddBlock("Lug", {20, 20, 20}, {0, 0, 0});
    EXPECT_EQ(lug->GetDisplayName(), "Lug");
    expectNamed(lug, "Part!Lug");
    // The lid wants the name that another element bears, and so gets a number behind it.
    expectNamed(m_lid, "Part!Lug.1");
    DesignedPart::Remove(lug);
  }
}

TEST_F(ImportTest, AnImportCanBeSwitchedMovedAndOutlivesItsSource) {
  // One import goes through all the steps below, and each volume rests on the state that the
  // earlier steps left. The second body has 60000 without the import.
  const ZORISpecObject_var import = m_part.Import(m_boss, m_second);
  const auto expect = [&](double second) {
    EXPECT_EQ(m_part.Update(), "");
    EXPECT_NEAR(m_part.GetVolume(m_second), second, 1e-6);
  };
  expect(64000);
  DesignedPart::SetActive(import, false);
  // The source changes while the import is off. This mustn't show until it goes on again, and then
  // without another change of the source.
  DesignedPart::SetHeight(m_boss, 25);
  expect(60000);
  DesignedPart::SetActive(import, true);
  expect(66000);
  DesignedPart::SetActive(import, false);
  DesignedPart::SetHeight(m_boss, 30);
  // Switches the import on by setting the attribute itself, without the usual call. It has to
  // catch up all the same: the boss reaches z 40 and adds 4000 below the lid and 4000 above it.
  ZORIInstance_var(import)->SetValue("Activity", ZORKeshValue::OfBoolean(true));
  expect(68000);
  DesignedPart::SetHeight(m_boss, 25);
  // The import goes into the body of its own source, and back. The second body loses it and gets
  // it again with the height 25.
  DesignedPart::MoveInto(m_part.GetBody(), import);
  expect(60000);
  DesignedPart::MoveInto(m_second, import);
  expect(66000);
  // Without its source, the import keeps the last shape that it took, so the body stays at 66000.
  // Only when the import itself is removed is the lid left alone.
  DesignedPart::Remove(m_boss);
  expect(66000);
  DesignedPart::Remove(import);
  expect(60000);
}

TEST_F(ImportTest, AnImportOutlivesItsSourceInAnotherDocument) {
  DesignedPart housing, assembly;
  const ZORISpecObject_var import = housing.Import(m_boss);
  EXPECT_EQ(housing.Update(), "");
  DesignedPart::Remove(m_boss);
  // The update succeeds, as the import still has its shape. The loss is reported apart from the
  // update's errors, and the message must name the import.
  EXPECT_EQ(housing.Update(), "");
  const auto failures = housing.TakeFailures();
  ASSERT_EQ(failures.size(), 1u);
  EXPECT_NE(failures[0].find(import->GetDisplayName().GetText()), std::string::npos) << failures[0];

  // The import can still be imported and copied. Its copy isn't switched off with it.
  assembly.Import(housing.GetBody());
  const ZORISpecObject_var second = assembly.AddBody();
  assembly.Copy({import}, second);
  // The first pass checks the import while it is on, and switches it off at its end. In the second
  // pass, the housing and its import in the assembly are empty, while the copy in the second body
  // keeps its 8000.
  for (const double volume : {8000, 0}) {
    EXPECT_EQ(housing.Update(), "");
    EXPECT_EQ(assembly.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), volume, 1e-6);
    EXPECT_NEAR(assembly.GetVolume(), volume, 1e-6);
    EXPECT_NEAR(assembly.GetVolume(second), 8000, 1e-6);
    DesignedPart::SetActive(import, false);
  }
}

TEST_F(ImportTest, AnImportKeepsWhatItTookUntilItsSourceIsUpdated) {
  DesignedPart flange(DressedBody), housing(DressedBody);
  const ZORISpecObject_var plate = flange.AddBlock("Plate", {10, 10, 10}, {0, 0, 0});
  EXPECT_EQ(flange.Update(), "");
  housing.Import(flange.GetBody());
  // The new height is built, but then the foot makes the flange out of date again before the
  // housing looks at it.
  DesignedPart::SetHeight(plate, 20);
  EXPECT_EQ(flange.Update(), "");
  flange.AddBlock("Foot", {10, 10, 10}, {0, 0, -10});
  // In the first pass, the flange is out of date, so the housing keeps 1000 and doesn't take the
  // 2000 that are already built. The flange is updated at the end of the pass, and then the
  // housing gets 2000 + 1000 for the foot at once.
  for (const double volume : {1000, 3000}) {
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), volume, 1e-6);
    EXPECT_EQ(flange.Update(), "");
  }
}

TEST_F(ImportTest, AnImportOfABodyLosesWhatIsSwitchedOffThere) {
  using Switches = TrevalonDynamicFlagsServices;
  const ZORISpecObject_var third = m_part.AddBody();
  // The third body has nothing but this import of the whole first body, so its volume shows
  // directly what the import lost: 68000 with the boss and 60000 without it.
  m_part.Import(m_part.GetBody(), third);
  const auto expect = [&](double volume) {
    EXPECT_EQ(m_part.Update(), "");
    EXPECT_NEAR(m_part.GetVolume(third), volume, 1e-6);
  };
  expect(68000);
  // The import was made before this switch changes, and mustn't depend on it.
  Switches::SetOptimLinkContributionToFRTCForDebug(FALSE);
  DesignedPart::SetActive(m_boss, false);
  expect(60000);
  DesignedPart::SetActive(m_boss, true);
  expect(68000);
  // The switch is set through the class and belongs to no part, so it has to be set back for
  // whatever runs next. The checks above are of the EXPECT kind, so a wrong volume doesn't keep
  // this line from being reached.
  Switches::SetOptimLinkContributionToFRTCForDebug(TRUE);
}
