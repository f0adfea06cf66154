// Bodies in which the support of a geometry is searched. For each one that is found, the answer has its
// number: 1 to 4, in this order.
#pragma once

enum ZORFmSearchBody : unsigned int {
  ZORFmSearchBody_FuncBody = 1,
  ZORFmSearchBody_ContributionInputContext = 2,
  ZORFmSearchBody_PreviousCFEBoolOperInputContext = 4,
  ZORFmSearchBody_AllFRTC = 8,
};
