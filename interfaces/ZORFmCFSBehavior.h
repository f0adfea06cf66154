// Which links a combining shape makes for its contributions. With neither link bit, optimised ones are
// allowed.
#pragma once

enum ZORFmCFSBehavior : unsigned int {
  ZORFmCFSBehavior_Basic = 1,
  ZORFmCFSBehavior_Contribution_OptimLinkToFRTC = 2,
  ZORFmCFSBehavior_Contribution_No_OptimLinkToFRTC = 4,
};
