// Bodies in which a support is searched; the answer numbers them 1 to 4 in this order.
#pragma once

enum ZORFmSearchBody : unsigned int {
  ZORFmSearchBody_FuncBody = 1,
  ZORFmSearchBody_ContributionInputContext = 2,
  ZORFmSearchBody_PreviousCFEBoolOperInputContext = 4,
  ZORFmSearchBody_AllFRTC = 8,
};
