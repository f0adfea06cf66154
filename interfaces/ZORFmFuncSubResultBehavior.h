// What the owner of a functional sub result wants: which kind of link the sub result has, and where the tool
// around the sub result lies. Also whether the sub result is updated after the owner, and whether a tool that
// is a solid body is updated or deleted together with its sub result.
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
