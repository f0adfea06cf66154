// What the owner of a functional sub result wants: which kind of link the sub result has, where the tool that
// holds it lies, whether both are updated by force, and whether the tool is deleted with it.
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
