// The way of a designer's program: a functional body, specifications in it, and the right solid after each
// update.
#include "Designer.h"
#include "OwnedList.h"
#include "TrevalonAttributesServices.h"
#include "ZORIFunctionalSet.h"

namespace {

// Builds solids from boxes that add or remove material and compares their volumes with ones worked
// out by hand. A test changes specifications first, calls Update, which answers an empty string on
// success, and then measures. The Drafted fixture lays down a plate, a boss and a slot, which make
// 60000 + 8000 - 4000 = 64000 once updated. Its tests start from that solid and vary size, place,
// operand, activity, grouping or links.
TEST_F(Designer, MakesASolidOfSpecifications) {
  const ZORISpecObject_var slot = Remove({40, 10, 40}, {50, 10, -10});
  EXPECT_EQ(Update(), "");
  // A slot alone has nothing to cut. It was made before the plate and still cuts it below, so the
  // order of creation doesn't matter here.
  EXPECT_EQ(Volume(), 0);

  const ZORISpecObject_var plate = Add({100, 60, 10}, {0, 0, 0});
  Add({20, 20, 20}, {10, 30, 10});
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 64000, 1e-6);

  SetHeight(plate, 12);
  EXPECT_EQ(Update(), "");
  // The plate grows to 72000 and swallows the lowest 2 of the boss, which leaves 20 * 20 * 18 =
  // 7200 above it; the slot now takes 40 * 10 * 12 = 4800.
  EXPECT_NEAR(Volume(), 74400, 1e-6);
}

class Drafted : public Designer {
 protected:
  // Members are initialised in the order of declaration, after the Designer base they use. Nothing
  // is updated yet, so each test has to call Update itself.
  const ZORISpecObject_var m_plate = Add({100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var m_boss = Add({20, 20, 20}, {10, 30, 10});
  const ZORISpecObject_var m_slot = Remove({40, 10, 40}, {50, 10, -10});
};

TEST_F(Drafted, FollowsWhatASpecificationDoesWithTheSolid) {
  SetHeight(m_boss, 5);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 58000, 1e-6);
  const int stamp = m_plate->GetUpdateStamp();

  // The boss loses its old contribution and gets another one; the others are left alone.
  Move(m_boss, {10, 30, 5});
  SetOperand(m_boss, operand::Removed);
  EXPECT_EQ(Update(), "");
  // From 5 to 10 the boss now cuts 20 * 20 * 5 = 2000 out of the plate: 60000 - 2000 - 4000.
  EXPECT_NEAR(Volume(), 54000, 1e-6);
  SetOperand(m_boss, operand::Added);
  Move(m_boss, {10, 30, 10});
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 58000, 1e-6);
  // An equal stamp shows that the plate wasn't updated again while the boss changed.
  EXPECT_EQ(m_plate->GetUpdateStamp(), stamp);
}

TEST_F(Drafted, LeavesOutInactiveSpecifications) {
  EXPECT_EQ(Update(), "");
  const ZORIMechanicalProperties_var activity(m_boss);
  activity->InActivate();
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 56000, 1e-6);
  activity->Activate();
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 64000, 1e-6);
}

TEST_F(Drafted, LosesWhatARemovedSpecificationBrought) {
  EXPECT_EQ(Update(), "");
  const int features = CountFeatures();
  const ZORISpecObject_var boss = Add({20, 20, 20}, {70, 30, 10});
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 72000, 1e-6);
  TrevalonBasicServices::RemoveFeature(boss);
  EXPECT_TRUE(boss->IsNull());
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 64000, 1e-6);
  EXPECT_EQ(CountFeatures(), features);
}

TEST_F(Drafted, TellsWhichSpecificationFails) {
  EXPECT_EQ(Update(), "");
  SetHeight(m_boss, -1);
  EXPECT_NE(Update(), "");
  EXPECT_TRUE(ZORMbiErrorServices::HasUpdateError(m_boss));
  EXPECT_FALSE(ZORMbiErrorServices::HasUpdateError(m_plate));
  EXPECT_FALSE(ZORMbiErrorServices::HasUpdateError(m_slot));
  EXPECT_NEAR(Volume(), 64000, 1e-6);  // the last good result stays
  SetHeight(m_boss, 20);
  EXPECT_EQ(Update(), "");
  EXPECT_FALSE(ZORMbiErrorServices::HasUpdateError(m_boss));
  EXPECT_NEAR(Volume(), 64000, 1e-6);
}

TEST_F(Drafted, KeepsItsSolidWhereverSpecificationsLie) {
  const ZORIFunctionalSet_var inner(m_designed->AddSet(m_designed->AddSet()));
  DesignedPart::MoveInto(inner, m_boss);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 64000, 1e-6);

  OwnedList<ZORListValZORBaseUnknown_var> specifications;
  inner->ListDirectFunctionalSpecifications(specifications.Receive());
  EXPECT_EQ(specifications.Size(), 1);
}

TEST_F(Drafted, NamesTheFeaturesOfACycle) {
  EXPECT_EQ(Update(), "");
  ZORISpecAttrKey_var key;
  TrevalonAttributesServices::AddAttribute(m_plate, "Follows", tk_specobject, sp_IN, &key.Receive());
  ZORISpecAttrAccess_var(m_plate)->SetSpecObject(key, m_boss);
  TrevalonAttributesServices::AddAttribute(m_boss, "Follows", tk_specobject, sp_IN, &key.Receive());
  ZORISpecAttrAccess_var(m_boss)->SetSpecObject(key, m_plate);
  const std::string message = Update();
  EXPECT_NE(message.find(m_plate->GetDisplayName().GetText()), std::string::npos) << message;
  EXPECT_NE(message.find(m_boss->GetDisplayName().GetText()), std::string::npos) << message;
  // The key was received anew for the boss, so this clears the boss's link. The plate still
  // follows the boss, but the cycle is open.
  ZORISpecAttrAccess_var(m_boss)->UnsetValue(key);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 64000, 1e-6);
}

TEST_F(Drafted, GoesOnAfterItWasSavedAndOpened) {
  EXPECT_EQ(Update(), "");
  const ZORUnicodeString boss = m_boss->GetName();
  Reopen();
  EXPECT_NEAR(Volume(), 64000, 1e-6);
  // The boss is looked up again by the name kept from before Reopen. At height 10 it brings 4000
  // instead of 8000.
  SetHeight(Find(boss), 10);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 60000, 1e-6);
  Add({20, 20, 20}, {70, 30, 10});
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 68000, 1e-6);
}

}  // namespace
