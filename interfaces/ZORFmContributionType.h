// Kind of contribution.
#pragma once

// Consecutive numbers, not bits: 3 is QORGeom, not Shape together with Dressup.
enum ZORFmContributionType : int {
  ZORFmContributionType_None = 0,
  ZORFmContributionType_Shape = 1,
  ZORFmContributionType_Dressup = 2,
  ZORFmContributionType_QORGeom = 3,
  ZORFmContributionType_OperatedQORGeom = 4,
};
