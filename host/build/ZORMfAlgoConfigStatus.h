// What the stored algorithm configuration of a feature says; see ZORIAlgorithmConfiguration.
#pragma once

enum ZORMfAlgoConfigStatus : int {
  ZORMfAlgoConfigStatus_NoAttribute = 1,
  ZORMfAlgoConfigStatus_NotWanted = 2,
  ZORMfAlgoConfigStatus_Unset = 3,
  ZORMfAlgoConfigStatus_Old = 4,
  ZORMfAlgoConfigStatus_EmptyStream = 5,
  ZORMfAlgoConfigStatus_Stored = 6,  // the feature has been built
};
