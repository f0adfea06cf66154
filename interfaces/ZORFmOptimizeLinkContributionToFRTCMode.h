// By these bits, TrevalonContributionOptimLinkServices chooses whether a contribution gets an optimised or a
// normal link to the result that it brings. Most bits tell why the choice is made, or the state of the
// specification, its source and its result.
#pragma once

enum ZORFmOptimizeLinkContributionToFRTCMode : unsigned int {
  ZORFmOptimizeLinkContributionToFRTCMode_Creation = 0x1,
  ZORFmOptimizeLinkContributionToFRTCMode_Synchro = 0x2,
  ZORFmOptimizeLinkContributionToFRTCMode_Upgrade = 0x4,
  ZORFmOptimizeLinkContributionToFRTCMode_NoOptimLinkContribution = 0x8,
  ZORFmOptimizeLinkContributionToFRTCMode_Activate = 0x10,
  ZORFmOptimizeLinkContributionToFRTCMode_Deactivate = 0x20,
  ZORFmOptimizeLinkContributionToFRTCMode_UnGhost = 0x40,
  ZORFmOptimizeLinkContributionToFRTCMode_Ghost = 0x80,
  ZORFmOptimizeLinkContributionToFRTCMode_Import = 0x100,
  ZORFmOptimizeLinkContributionToFRTCMode_NoImport = 0x200,
  ZORFmOptimizeLinkContributionToFRTCMode_IsSourceActivated = 0x400,
  ZORFmOptimizeLinkContributionToFRTCMode_IsSourceDeactivated = 0x800,
  ZORFmOptimizeLinkContributionToFRTCMode_IsSourceNotModified = 0x1000,
  ZORFmOptimizeLinkContributionToFRTCMode_IsSourceModified = 0x2000,
  ZORFmOptimizeLinkContributionToFRTCMode_ScopeBody = 0x4000,
  ZORFmOptimizeLinkContributionToFRTCMode_NoScopeBody = 0x8000,
  ZORFmOptimizeLinkContributionToFRTCMode_OptimResult = 0x10000,
  ZORFmOptimizeLinkContributionToFRTCMode_NewResult = 0x20000,
  ZORFmOptimizeLinkContributionToFRTCMode_SameResult = 0x40000,
  ZORFmOptimizeLinkContributionToFRTCMode_ForceNewResult = 0x80000,
};
