// Bodies in which the support of a geometry is searched. For each body that is found, the answer tells by a
// number where it was found: 1 to 4, in the order below.
#pragma once

enum ZORFmSearchBody : unsigned int {
  ZORFmSearchBody_FuncBody = 1,
  ZORFmSearchBody_ContributionInputContext = 2,
  ZORFmSearchBody_PreviousCFEBoolOperInputContext = 4,
  ZORFmSearchBody_AllFRTC = 8,
};
