// Links from contributions to the results that they bring.
#include "Contributions.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"

namespace {

using Links = TrevalonContributionOptimLinkServices;

class Linking : public Contributions {
 protected:
  // The initializer of m_boss runs before this body, so the boss exists by now and each test
  // starts with its contribution in place.
  Linking() { EXPECT_EQ(Manage(m_boss), S_OK); }
  // The switch is static and outlives the fixture. Without this line, the test that turns it off
  // would change the tests after it.
  ~Linking() override { TrevalonDynamicFlagsServices::SetOptimLinkContributionToFRTCForDebug(TRUE); }

  HRESULT OptimizeLinks(unsigned int mode) {
    return Links::OptimizeAllLinkContributionToFRTCs(m_boss, nullptr, mode);
  }
  ZORAttrInOut Quality() const {
    const ZORISpecAttrAccess_var access(ContributionOf(m_boss, operand::Added));
    return access->GetQuality(KeyNamed(access, "_FunctionalSpecification"));
  }
  bool IsOptimized() const {
    ZORBoolean optimized = FALSE;
    EXPECT_EQ(Links::HasOptimizedLinkContributionToFRTC(m_boss, optimized), S_OK);
    return optimized;
  }

  const ZORISpecObject_var m_boss = AddBlock({20, 20, 20}, {0, 0, 0}, {operand::Added});
};

TEST_F(Linking, IsNeutralWhileTheSpecificationIsOff) {
  // A link counts as optimized while its quality is still sp_IN. IsOptimized therefore doesn't
  // tell whether the link is neutral at the moment.
  EXPECT_TRUE(IsOptimized());
  EXPECT_EQ(Quality(), sp_IN);
  EXPECT_TRUE(Succeeded(OptimizeLinks(ZORFmOptimizeLinkContributionToFRTCMode_Deactivate)));
  EXPECT_EQ(Quality(), sp_NEUTRAL);
  EXPECT_TRUE(Succeeded(OptimizeLinks(ZORFmOptimizeLinkContributionToFRTCMode_Activate)));
  EXPECT_EQ(Quality(), sp_IN);
}

TEST_F(Linking, ReturnsToNormalWhereItIsRefusedOrSwitchedOff) {
  // Makes the link neutral first, as otherwise the return to sp_IN couldn't be seen.
  OptimizeLinks(ZORFmOptimizeLinkContributionToFRTCMode_Deactivate);
  EXPECT_TRUE(Succeeded(OptimizeLinks(ZORFmOptimizeLinkContributionToFRTCMode_NoOptimLinkContribution)));
  EXPECT_EQ(Quality(), sp_IN);
  EXPECT_FALSE(IsOptimized());

  OptimizeLinks(ZORFmOptimizeLinkContributionToFRTCMode_Deactivate);
  EXPECT_TRUE(IsOptimized());
  TrevalonDynamicFlagsServices::SetOptimLinkContributionToFRTCForDebug(FALSE);
  // The mode is the one that made the link neutral before. With the switch off, it restores the
  // normal link instead.
  EXPECT_TRUE(Succeeded(OptimizeLinks(ZORFmOptimizeLinkContributionToFRTCMode_Deactivate)));
  EXPECT_EQ(Quality(), sp_IN);
  EXPECT_FALSE(IsOptimized());
}

}  // namespace
