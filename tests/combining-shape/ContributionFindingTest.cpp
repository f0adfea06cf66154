// Contributions are found from both ends: from what they bring, and from where they lie.
#include "CombiningShapes.h"
#include "Contributions.h"
#include "TrevalonCFEServices.h"
#include "TrevalonServices.h"

namespace {

// Both blocks touch, but each keeps its own contributions: one of the plate to Added, one of the
// boss to Added and one to Removed. The counts in the tests follow from these three.
class Finding : public Contributions {
 protected:
  // Members are initialised before this body runs, so both blocks already hang under m_rootSet and
  // a single call makes the contributions of both.
  Finding() { EXPECT_EQ(Manage(m_rootSet), S_OK); }

  std::vector<ZORISpecObject_var> ContributionsOf(const ZORISpecObject_var& element) const {
    ZORListValZORISpecObject_var found;
    EXPECT_EQ(Services::GetAllContributions(element, found, ZORFmSearch_Std), S_OK);
    // The copy into a vector lets the tests compare whole lists with ==, which checks order as
    // well as content.
    return {found.begin(), found.end()};
  }
  ZORISpecObject_var ElementFor(const char* operand) const {
    ZORISpecObject_var cfe;
    TrevalonCFEServices::GetCFEByName(m_cfs, operand, &cfe.Receive());
    return cfe;
  }

  const ZORISpecObject_var m_plate = AddBlock({100, 60, 10}, {0, 0, 0}, {operand::Added});
  const ZORISpecObject_var m_boss = AddBlock({20, 20, 20}, {0, 0, 10}, {operand::Added, operand::Removed});
};

TEST_F(Finding, FromSpecificationsAndResultsAndShapes) {
  const ZORISpecObject_var ofPlate = ContributionOf(m_plate, operand::Added);
  const ZORISpecObject_var added = ContributionOf(m_boss, operand::Added);
  const ZORISpecObject_var removed = ContributionOf(m_boss, operand::Removed);
  // Without this check an empty pointer could slip into the expected lists below and blur what a
  // mismatch means.
  ASSERT_TRUE(ofPlate && added && removed);
  using List = std::vector<ZORISpecObject_var>;
  EXPECT_EQ(ContributionsOf(m_plate), List{ofPlate});
  EXPECT_EQ(ContributionsOf(m_boss).size(), 2U);
  // The plate comes before the boss, in the order in which the blocks were added.
  EXPECT_EQ(ContributionsOf(ElementFor(operand::Added)), (List{ofPlate, added}));
  EXPECT_EQ(ContributionsOf(ElementFor(operand::Removed)), List{removed});
  // The combining shape gathers both elements, 2 for Added and 1 for Removed. The root set gives
  // none, although the blocks below it contribute, and the call still answers S_OK.
  EXPECT_EQ(ContributionsOf(m_cfs).size(), 3U);
  EXPECT_EQ(ContributionsOf(m_rootSet).size(), 0U);

  // The search can also start from the shape feature that the block holds, and ends at the same
  // contribution.
  EXPECT_EQ(ContributionOf(ResultOf(m_plate), ""), ofPlate);
  EXPECT_FALSE(ContributionOf(m_plate, operand::Removed));
}

TEST_F(Finding, TellsOwnersAndResultsInStep) {
  ZORListValZORISpecObject_var contributions, owners, frtcs;
  ASSERT_EQ(Services::GetAllContributions(m_boss, contributions, ZORFmSearch_Std, &owners, &frtcs), S_OK);
  ASSERT_EQ(contributions.Size(), 2);
  ASSERT_EQ(owners.Size(), 2);
  ASSERT_EQ(frtcs.Size(), 2);
  // These lists count from 1. Entry i of each list belongs to the same contribution, so the one
  // owner and its one result appear twice.
  for (int i = 1; i <= 2; ++i) {
    EXPECT_EQ(owners[i], m_boss);
    EXPECT_EQ(frtcs[i], ResultOf(m_boss));
  }
}

TEST_F(Finding, GathersBooleanOperationsOnTheWay) {
  ZORListValZORISpecObject_var contributions, operations, expected;
  ASSERT_EQ(Services::GetContributionList(m_cfs, contributions, &operations, ZORFmSearch_Std), S_OK);
  TrevalonServices::GetBooleanOperationList(m_cfs, expected, FALSE);
  EXPECT_EQ(operations.Size(), expected.Size());
  EXPECT_EQ(contributions.Size(), 3);  // each once, though operations lead to them as well
}

// Boolean operations also lead to elements that aren't asked for.
TEST_F(Finding, KeepsToTheKindThatIsAskedFor) {
  ZORBoolean has = FALSE;
  EXPECT_EQ(Services::HasContribution(m_cfs, has, ZORFmSearch_Std), S_OK);
  EXPECT_TRUE(has);
  // The variable is still TRUE from the call before, so the FALSE below must have been written by
  // this call.
  EXPECT_EQ(Services::HasContribution(m_cfs, has, ZORFmSearch_OnlyDressup), S_OK);
  EXPECT_FALSE(has);
}

// The block contributes to an element inside itself. It still belongs to the combining shape of its body.
TEST_F(Finding, ASpecificationThatContributesToItselfHasTheShapeOfItsBody) {
  // The block has no operands and isn't managed, so the contribution added by hand below is the
  // only one that it has, and at(0) finds that one.
  const ZORISpecObject_var block = AddBlock({20, 20, 20}, {0, 0, 0}, {});
  const auto operands = Names({operand::Added});
  ASSERT_EQ(TrevalonCFEServices::SetWithInternalCFE(block, TRUE), S_OK);
  ASSERT_EQ(TrevalonCFEServices::AddInternalCFEs(block, ZORICFS_var(m_cfs), &operands), S_OK);
  ZORISpecObject_var inside;
  ASSERT_EQ(TrevalonCFEServices::GetCFEByName(block, operand::Added, &inside.Receive()), S_OK);
  ASSERT_EQ(Services::AddContribution(inside, block, operand::Added, ZORFmManageContribution_All,
                                      ZORFmContributionType_None, nullptr, nullptr),
            S_OK);
  const ZORISpecObject_var contribution = ContributionsOf(block).at(0);
  for (const ZORISpecObject_var& element : {block, inside, contribution}) {
    EXPECT_EQ(CombiningShapeOf(element), m_cfs);
  }
}

}  // namespace
