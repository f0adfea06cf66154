// Which links a combining shape allows from its contributions to results to connect. Optimised ones are
// allowed unless the last bit is set without the one before it; see TrevalonContributionOptimLinkServices.
#pragma once

enum ZORFmCFSBehavior : unsigned int {
  ZORFmCFSBehavior_Basic = 1,
  ZORFmCFSBehavior_Contribution_OptimLinkToFRTC = 2,
  ZORFmCFSBehavior_Contribution_No_OptimLinkToFRTC = 4,
};
