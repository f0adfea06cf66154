// One dress-up contribution to import or synchronise, for applications: the library doesn't use this record.
// The record doesn't own what its pointers lead to.
#pragma once

class ZORBaseUnknown;

struct ZORFmIsDressupContributionInfo {
  ZORBaseUnknown* sourceContribution = nullptr;
  ZORBaseUnknown* sourceCFS = nullptr;
  ZORBaseUnknown* targetCFS = nullptr;
  ZORBaseUnknown* import = nullptr;
};
