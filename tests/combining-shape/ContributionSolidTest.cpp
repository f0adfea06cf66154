// The solid that contributions make.

#include "Contributions.h"
#include "TrevalonCFEServices.h"
#include "ZORError.h"

namespace {

// Each test works out the expected volume from the blocks that overlap, so the corners matter as
// much as the sizes.
class ContributionSolid : public Contributions {
 protected:
  // An error while updating fails the test but doesn't end it: the volume is still read from the
  // result that the shape then has.
  double Update() {
    try {
      m_cfs->Update(nullptr);
    } catch (ZORError* error) {
      ADD_FAILURE() << error->GetNLSMessage().GetText();
      // The message is taken before this call, so the report doesn't depend on what Flush leaves
      // of the error.
      error->Flush();
    }
    return VolumeOf(m_cfs);
  }
  static double VolumeOf(const ZORISpecObject_var& element) {
    // The leading :: is needed to reach the free function, which this method of the same name
    // hides.
    return ::VolumeOf(In(element, KeyNamed(ZORISpecAttrAccess_var(element), "_ResultOUT")));
  }
};

TEST_F(ContributionSolid, IsWhatSpecificationsAddLessWhatTheyRemove) {
  const ZORISpecObject_var slot = AddBlock({40, 10, 40}, {50, 10, -10}, {operand::Removed});
  ASSERT_EQ(Manage(slot), S_OK);
  EXPECT_NEAR(Update(), 0, 1e-6);  // there is no material yet to remove from

  const ZORISpecObject_var plate = AddBlock({100, 60, 10}, {0, 0, 0}, {operand::Added});
  const ZORISpecObject_var boss = AddBlock({20, 20, 20}, {10, 30, 10}, {operand::Added});
  ASSERT_EQ(Manage(m_rootSet), S_OK);
  // The plate has 100 x 60 x 10 = 60000. The slot passes through its whole thickness and takes 40
  // x 10 x 10 = 4000, and the boss adds 20 x 20 x 20 = 8000.
  EXPECT_NEAR(Update(), 64000, 1e-6);

  SetOperands(boss, {operand::Removed});
  ASSERT_EQ(Manage(boss), S_OK);
  // The boss stands on top of the plate from z = 10 and shares only a face with it, so as a
  // removal it cuts nothing: 60000 - 4000 = 56000.
  EXPECT_NEAR(Update(), 56000, 1e-6);
  SetOperands(boss, {operand::Added});
  ASSERT_EQ(Manage(boss), S_OK);
  EXPECT_NEAR(Update(), 64000, 1e-6);

  SetOperands(plate, {});  // its contribution is the first of two in the element
  ASSERT_EQ(Manage(plate), S_OK);
  // Only the boss is left as material. The slot begins at x = 50 and the boss ends at x = 30, so
  // nothing is cut from it.
  EXPECT_NEAR(Update(), 8000, 1e-6);
}

// The holder gets an element of its own, to which the boss contributes. The element keeps its last solid when
// the boss can't be built.
TEST_F(ContributionSolid, OfAnElementInsideASpecificationIsMadeOnRequest) {
  using CFE = TrevalonCFEServices;
  const ZORISpecObject_var boss = AddBlock({20, 20, 20}, {0, 0, 0}, {operand::Added});
  const ZORISpecObject_var holder = AddBlock({1, 1, 1}, {0, 0, 0}, {});
  ASSERT_EQ(Manage(boss), S_OK);
  const auto operands = Names({operand::Added});
  ASSERT_EQ(CFE::SetWithInternalCFE(holder, TRUE), S_OK);
  ASSERT_EQ(CFE::AddInternalCFEs(holder, ZORICFS_var(m_cfs), &operands), S_OK);
  ZORISpecObject_var cfe;
  ASSERT_EQ(CFE::GetCFEByName(holder, operand::Added, &cfe.Receive()), S_OK);
  ASSERT_EQ(Services::AddContribution(cfe, boss, operand::Added, ZORFmManageContribution_All,
                                      ZORFmContributionType_None, nullptr, nullptr),
            S_OK);

  constexpr unsigned int mode = ZORFmManageContribution_WithUpdate | ZORFmManageContribution_SwapNotUpToDate;
  ZORError* error = nullptr;
  // The plain mode answers S_FALSE here. The mode above answers S_OK, and after that the element
  // has the volume of the boss.
  EXPECT_EQ(CFE::ManageAllInternalCFEsResult(holder, ZORFmManageContribution_All, nullptr, &error), S_FALSE);
  EXPECT_EQ(CFE::ManageAllInternalCFEsResult(holder, mode, nullptr, &error), S_OK);
  EXPECT_NEAR(VolumeOf(cfe), 8000, 1e-6);

  const ZORISpecAttrAccess_var access(boss);
  // A height of 0 leaves the prism without thickness, which makes the next build fail.
  access->SetDouble(KeyNamed(access, prism::Height), 0);
  EXPECT_EQ(CFE::ManageAllInternalCFEsResult(holder, mode, nullptr, &error), E_FAIL);
  ASSERT_TRUE(error);
  error->Flush();
  EXPECT_NEAR(VolumeOf(cfe), 8000, 1e-6);
}

}  // namespace
