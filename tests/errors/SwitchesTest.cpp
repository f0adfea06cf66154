/*
 * Sets debug switches by name or through their own setters and checks what they then read as,
 * including switches that depend on one another. The switches belong to no object, so a value
 * outlives the test that sets it; a test has to set or check the starting value it relies on.
 */
#include <gtest/gtest.h>

#include "TrevalonDynamicFlagsServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORUnicodeString.h"

namespace {

using Switches = TrevalonDynamicFlagsServices;

TEST(Switches, ChangeByName) {
  for (const char* name : {"FM_CHECK_APPEND", "FM_DEBUG_TOPOLOGY", "FM_IMPORT_TR", "MBI_COLOR2"}) {
    EXPECT_FALSE(Switches::SoftwareStatus(name)) << name;
    EXPECT_EQ(Switches::SetSoftwareStatus(name, 2), S_OK);
    EXPECT_TRUE(Switches::SoftwareStatus(name)) << name;
    EXPECT_EQ(Switches::SetSoftwareStatus(name, FALSE), S_OK);
    EXPECT_FALSE(Switches::SoftwareStatus(name)) << name;
  }
  EXPECT_EQ(Switches::SetSoftwareStatus("ShowCFS", 2), S_OK);
  EXPECT_FALSE(Switches::ShowCFSForDebug()) << "only 1 turns it on";
  EXPECT_EQ(Switches::SetSoftwareStatus("Unknown", 1), E_FAIL);
  EXPECT_FALSE(Switches::SoftwareStatus(""));
}

TEST(Switches, TurnOnWhatTheyNeed) {
  Switches::SetCFSLevel3ForDebug(FALSE);
  Switches::SetNewInitialFeatureMngtForDebug(FALSE);
  Switches::SetFunFilletForDebug(TRUE);
  EXPECT_TRUE(Switches::NewCFSLevel3ForDebug());
  EXPECT_TRUE(Switches::NewInitialFeatureMngtForDebug());
  Switches::SetFunFilletForDebug(FALSE);
  EXPECT_FALSE(Switches::NewFunFilletForDebug());
  EXPECT_TRUE(Switches::NewFunIntersectionFilletForDebug());

  Switches::SetOptimLinkContributionToFRTCForDebug(FALSE);
  // The import switch reads as on only while the general one is on. Set here, it has no effect
  // yet; it reads as on once the general one is turned on.
  Switches::SetOptimLinkContributionToImportFRTCForDebug(TRUE);
  EXPECT_FALSE(Switches::OptimLinkContributionToImportFRTCForDebug());
  Switches::SetOptimLinkContributionToFRTCForDebug(TRUE);
  EXPECT_TRUE(Switches::OptimLinkContributionToImportFRTCForDebug());
}

TEST(Switches, KeepTheUpdateTopicOnWhileOneStops) {
  const auto isOn = [] { return ZOREFunctionalDebugServicesAdpt::Debug("Update") != FALSE; };
  ASSERT_FALSE(isOn());
  // Both switches need the "Update" topic, so turning one of them off must leave it on for the
  // other; it goes off with the last.
  Switches::SetStopUpdateIfReImpactedByDebugMode(1);
  Switches::SetStopInitMoveContextIfChangeUpdateStatusDebugMode(1);
  Switches::SetStopUpdateIfReImpactedByDebugMode(0);
  EXPECT_TRUE(isOn());
  Switches::SetStopInitMoveContextIfChangeUpdateStatusDebugMode(0);
  EXPECT_FALSE(isOn());

  // A topic that was on before the switch is not turned off with it. The test therefore has to end
  // what it forced itself, or the topic would stay on.
  ZOREFunctionalDebugServicesAdpt::ForceDebug("Update");
  Switches::SetStopUpdateIfReImpactedByDebugMode(1);
  Switches::SetStopUpdateIfReImpactedByDebugMode(0);
  EXPECT_TRUE(isOn()) << "it was on before";
  ZOREFunctionalDebugServicesAdpt::RazDebug("Update");
}

}  // namespace
