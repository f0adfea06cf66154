// What a feature's attribute for its algorithm configuration holds. A table in ZORIAlgorithmConfiguration.h
// tells which configuration the feature gets for each status.
#pragma once

enum ZORMfAlgoConfigStatus : int {
  ZORMfAlgoConfigStatus_NoAttribute = 1,
  ZORMfAlgoConfigStatus_NotWanted = 2,
  ZORMfAlgoConfigStatus_Unset = 3,
  ZORMfAlgoConfigStatus_Old = 4,
  ZORMfAlgoConfigStatus_EmptyStream = 5,
  ZORMfAlgoConfigStatus_Stored = 6,
};
