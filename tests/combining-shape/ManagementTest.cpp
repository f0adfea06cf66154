// Contributions follow the operands that specifications feed.
#include "Contributions.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionInternalServices.h"
#include "ZORError.h"
#include "ZORIContribution.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"

namespace {

// Reading the error also clears it, so each error is seen once and can't be mistaken for the
// result of a later call. The id is copied into a string before the error is cleaned.
std::string LastError() {
  const auto error = ZORLastError::Of(E_FAIL);
  if (!error) return "";
  const std::string id = error->GetMsgId();
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  return id;
}

TEST_F(Contributions, FollowTheOperandsOfTheirSpecification) {
  const ZORISpecObject_var boss = AddBlock({20, 20, 20}, {0, 0, 0}, {operand::Added});
  ASSERT_EQ(Manage(boss), S_OK);
  EXPECT_EQ(OperandsOf(boss), operand::Added);
  // Kept to tell later whether the contribution is still the same object or was replaced by a new
  // one.
  const ZORISpecObject_var added = ContributionOf(boss, operand::Added);
  ASSERT_TRUE(added);

  EXPECT_EQ(Manage(boss), S_OK);  // nothing changes
  EXPECT_EQ(ContributionOf(boss, operand::Added), added);

  // The new operand comes first in the list. The existing contribution must be matched by its
  // operand and not by its position.
  SetOperands(boss, {operand::Removed, operand::Added});
  EXPECT_EQ(Manage(boss), S_OK);
  EXPECT_EQ(ContributionOf(boss, operand::Added), added);
  EXPECT_TRUE(ContributionOf(boss, operand::Removed));

  SetOperands(boss, {operand::Removed});
  EXPECT_EQ(Manage(boss), S_OK);
  EXPECT_EQ(OperandsOf(boss), operand::Removed);
  // The handle outlives the contribution, and IsNull tells that the object behind it is gone.
  EXPECT_TRUE(added->IsNull());

  SetOperands(boss, {});
  EXPECT_EQ(Manage(boss), S_OK);
  EXPECT_EQ(ContributionsIn(m_cfs).Size(), 0);
}

TEST_F(Contributions, StayWhenTheirOwnOperandsArentAskedFor) {
  const ZORISpecObject_var boss = AddBlock({20, 20, 20}, {0, 0, 0}, {operand::Added});
  ASSERT_EQ(Manage(boss), S_OK);
  // Neither of these modes may take a missing request for the specification's own operands as a
  // wish to remove its contributions.
  for (const unsigned int mode : {ZORFmManageContribution_WithUpdate, ZORFmManageContribution_DressupEFS}) {
    EXPECT_EQ(Services::ManageAllContributions(boss, m_cfs, nullptr, mode), S_OK);
    EXPECT_EQ(OperandsOf(boss), operand::Added) << mode;
  }
}

TEST_F(Contributions, OfALockedSpecificationStayAsTheyAre) {
  const ZORISpecObject_var boss = AddBlock({20, 20, 20}, {0, 0, 0}, {operand::Added});
  ASSERT_EQ(Services::ForceLockManageContributionsFlag(boss), S_OK);
  // Managing a locked specification succeeds without contributing, so the code alone doesn't tell
  // that something was added.
  EXPECT_EQ(Manage(boss), S_OK);
  EXPECT_EQ(OperandsOf(boss), "");

  // The boss stays locked only while the combining shape is empty. The plate fills the shape.
  const ZORISpecObject_var plate = AddBlock({20, 20, 20}, {0, 0, 0}, {operand::Added});
  ASSERT_EQ(Manage(plate), S_OK);
  EXPECT_EQ(Manage(boss), S_OK);
  EXPECT_EQ(OperandsOf(boss), operand::Added);
}

TEST_F(Contributions, ForAnOperandThatTheCombiningShapeLacksAreAnError) {
  const ZORISpecObject_var boss = AddBlock({20, 20, 20}, {0, 0, 0}, {operand::Added});
  ASSERT_EQ(Manage(boss), S_OK);
  // Counted before the failing calls. The same number afterwards shows that they left no half-made
  // features in the document.
  const int features = CountFeatures();
  SetOperands(boss, {"Nowhere"});
  EXPECT_TRUE(Failed(Services::ManageContributions(ZORICFS_var(m_cfs), boss, Names({"Nowhere"}))));
  EXPECT_EQ(LastError(), "ZORFmERR_0102");
  EXPECT_TRUE(Failed(Manage(boss)));
  // The boss no longer asks for Added, yet keeps that contribution. An operand that can't be
  // served has to stop the change before the old contribution is removed.
  EXPECT_EQ(OperandsOf(boss), operand::Added);
  EXPECT_EQ(CountFeatures(), features);
}

TEST_F(Contributions, ThatCantBeCompletedLeaveNothingBehind) {
  // This first contribution gives the combining shape its elements, so that the one for Added can
  // be looked up below.
  ASSERT_EQ(Manage(AddBlock({20, 20, 20}, {0, 0, 0}, {operand::Added})), S_OK);
  const ZORISpecObject_var empty = AddBlock({20, 20, 20}, {0, 0, 0}, {});
  const ZORISpecAttrAccess_var access(empty);
  access->UnsetValue(KeyNamed(access, prism::Shape));  // without result there is nothing to contribute
  ZORISpecObject_var cfe;
  TrevalonCFEServices::GetCFEByName(m_cfs, operand::Added, &cfe.Receive());
  // Counted after all preparations, so a difference could come only from the failed creation.
  const int features = CountFeatures();
  ZORIContribution_var made;
  EXPECT_TRUE(Failed(TrevalonContributionInternalServices::CreateContribution(
      m_cfs, cfe, ZORIFunctionalSpecificationDescription_var(empty), operand::Added,
      ZORFmContributionType_None, nullptr, nullptr, &made.Receive())));
  EXPECT_FALSE(made);
  EXPECT_EQ(CountFeatures(), features);
}

TEST_F(Contributions, AreRemovedThroughTheirResultOnlyByForce) {
  const ZORISpecObject_var boss = AddBlock({20, 20, 20}, {0, 0, 0}, {operand::Added});
  ASSERT_EQ(Manage(boss), S_OK);
  // Without force the call returns S_OK and removes nothing. The code is the same in both cases,
  // so the operands have to be checked.
  EXPECT_EQ(Services::RemoveContribution(ResultOf(boss), "", FALSE), S_OK);
  EXPECT_EQ(OperandsOf(boss), operand::Added);
  EXPECT_EQ(Services::RemoveContribution(ResultOf(boss), "", TRUE), S_OK);
  EXPECT_EQ(OperandsOf(boss), "");
}

TEST_F(Contributions, LeaveAndComeBackWithTheirSpecification) {
  const ZORISpecObject_var boss = AddBlock({20, 20, 20}, {0, 0, 0}, {operand::Added, operand::Removed});
  ASSERT_EQ(Manage(boss), S_OK);
  ZORListValZORBaseUnknown_var elements;
  ZORListValZORUnicodeString operands;
  ZORRawCollint counts;
  // The three lists belong together: they record what was taken out, and MoveContributions below
  // needs them unchanged to put it back.
  ASSERT_EQ(Services::RetrieveAndCleanContributions(boss, m_cfs, elements, operands, counts, nullptr, FALSE),
            S_OK);
  EXPECT_EQ(OperandsOf(boss), "");
  EXPECT_EQ(operands.Size(), 2);
  EXPECT_EQ(Services::MoveContributions(ZORICFS_var(m_cfs), elements, operands, counts), S_OK);
  // Both contributions are back, made from the lists without managing the boss again.
  EXPECT_EQ(ContributionsIn(m_cfs).Size(), 2);

  // The 1 tells that the document is being closed. Then the contributions stay.
  EXPECT_EQ(Services::DeleteAllContributions(boss, 1, nullptr, FALSE), S_OK);
  EXPECT_EQ(ContributionsIn(m_cfs).Size(), 2);
  // The same call with 0 does delete, so the contributions stayed above because of the 1 and for
  // no other reason.
  EXPECT_EQ(Services::DeleteAllContributions(boss, 0, nullptr, FALSE), S_OK);
  EXPECT_EQ(ContributionsIn(m_cfs).Size(), 0);
}

}  // namespace
