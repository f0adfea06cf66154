// What a functional sub result wants: its links, the place of its tool, and what happens to both on an
// update.
#pragma once

enum ZORFmFuncSubResultBehavior : unsigned int {
  ZORFmFuncSubResultBehavior_OptimLinkToBucketOrFRTC = 1,
  ZORFmFuncSubResultBehavior_NO_OptimLinkToBucketOrFRTC = 2,
  ZORFmFuncSubResultBehavior_AggregateToolUnderFuncSpec = 4,
  ZORFmFuncSubResultBehavior_AggregateToolAfterFuncBodyInTool = 8,
  ZORFmFuncSubResultBehavior_AggregateToolAfterFuncBodyInEmptyTool = 16,
  ZORFmFuncSubResultBehavior_ForceAutoUpdate = 32,
  ZORFmFuncSubResultBehavior_ForceToolAggregatorUpdate = 64,
  ZORFmFuncSubResultBehavior_ForceToolAggregatorDelete = 128,
};
