// One dress-up contribution to import or synchronise. The caller owns what the pointers lead to.
#pragma once

class ZORBaseUnknown;

struct ZORFmIsDressupContributionInfo {
  ZORBaseUnknown* sourceContribution = nullptr;
  ZORBaseUnknown* sourceCFS = nullptr;
  ZORBaseUnknown* targetCFS = nullptr;
  ZORBaseUnknown* import = nullptr;
};
