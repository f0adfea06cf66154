// Which links a combining shape allows from its contributions to results to connect. Optimised links are
// allowed, unless `_Contribution_No_OptimLinkToFRTC` is set and `_Contribution_OptimLinkToFRTC` isn't; see
// TrevalonContributionOptimLinkServices.
#pragma once

enum ZORFmCFSBehavior : unsigned int {
  ZORFmCFSBehavior_Basic = 1,
  ZORFmCFSBehavior_Contribution_OptimLinkToFRTC = 2,
  ZORFmCFSBehavior_Contribution_No_OptimLinkToFRTC = 4,
};
