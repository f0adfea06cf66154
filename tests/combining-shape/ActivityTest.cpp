// Changes that the designer makes to an inactive specification take effect when it is active again.
#include "DesignedPart.h"
#include "KeyNamed.h"
#include "TrevalonActivityServices.h"

namespace {

TEST(Activity, WhatChangesMeanwhileCountsOnceTheSpecificationIsActiveAgain) {
  DesignedPart part;
  part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var block = part.AddBlock("Block", {40, 10, 40}, {50, 10, 0});
  ASSERT_EQ(part.Update(), "");

  const struct {
    const char* operand;
    double height, volume;
  } changes[] = {{operand::Removed, 40, 56000}, {operand::Added, 40, 72000}, {operand::Removed, 5, 58000}};
  for (const auto& change : changes) {
    SCOPED_TRACE(change.volume);
    DesignedPart::SetActive(block, false);
    DesignedPart::SetOperand(block, change.operand);
    DesignedPart::SetHeight(block, change.height);
    ASSERT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), 60000, 1e-6);
    DesignedPart::SetActive(block, true);
    ASSERT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), change.volume, 1e-6);
  }
}

// While a specification is switched off and on again, each element inside is asked at most eight times what
// it holds, however deep it lies. Otherwise a few levels would take for ever.
TEST(Activity, ReachesEachInnerElementAFewTimes) {
  DesignedPart part;
  std::vector<ZORISpecObject_var> levels;
  for (int i = 0; i < 12; ++i) {
    levels.push_back(part.AddSpecification("TestHolder", "ContributionTests.feat", "", operand::Added));
    if (i == 0) continue;
    const ZORISpecAttrAccess_var outer(levels[i - 1]);
    ASSERT_EQ(outer->SetSpecObject(KeyNamed(outer, "Inside"), levels[i]), S_OK);
  }
  for (const bool active : {false, true}) {
    DesignedPart::SetActive(levels.front(), active);
    for (const ZORISpecObject_var& level : levels) {
      ZORBoolean isActive = FALSE;
      TrevalonActivityServices::IsActive(level, isActive, ZORMbiActivity_Geometric);
      EXPECT_EQ(isActive, active);
      const ZORISpecAttrAccess_var access(level);
      EXPECT_LE(access->GetInteger(KeyNamed(access, "Listings")), 8);
    }
  }
}

}  // namespace
