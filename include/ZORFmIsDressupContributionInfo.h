// One dress-up contribution to import or synchronise. All is the caller's.
#pragma once

class ZORBaseUnknown;

struct ZORFmIsDressupContributionInfo {
  ZORBaseUnknown* sourceContribution = nullptr;
  ZORBaseUnknown* sourceCFS = nullptr;
  ZORBaseUnknown* targetCFS = nullptr;
  ZORBaseUnknown* import = nullptr;
};
