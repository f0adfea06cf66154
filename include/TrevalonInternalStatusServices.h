// Internal status of a functional feature: decisions and locks that it keeps across updates and sessions, one
// bit each (ZORMbiInternalStatus), in the attribute "_InternalStatus". Where the type doesn't declare the
// attribute, the first write adds it. A mask counts as set when all of its bits are.
#pragma once

#include "ZORBaseUnknown.h"

class ZORISpecAttrKey;

class TrevalonInternalStatusServices {
 public:
  // S_FALSE and 0 when nothing was ever written.
  static HRESULT GetInternalStatus(ZORBaseUnknown* feature, unsigned int& status);
  // S_FALSE when the feature can't carry the attribute.
  static HRESULT SetInternalStatus(ZORBaseUnknown* feature, unsigned int value);
  // Sets the bits of the mask, or clears them when `force` is FALSE. Clears them only when all are set.
  // S_FALSE when nothing changes.
  static HRESULT ForceInternalStatusBit(ZORBaseUnknown* feature, unsigned int mask, ZORBoolean force);
  static HRESULT ReadInternalStatusBit(ZORBaseUnknown* feature, unsigned int mask, ZORBoolean& set);

  static HRESULT IsImpactedByEditionStatus(ZORBaseUnknown* feature, ZORBoolean& impacted);
  static HRESULT SetImpactedByEditionStatus(ZORBaseUnknown* feature, ZORBoolean value);

  // Whether the last update had to build the feature; FALSE when it kept the old result. S_FALSE: not
  // recorded.
  static HRESULT GetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature, ZORBoolean& impact);
  static HRESULT SetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature, ZORBoolean impact);
  static HRESULT UnsetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature);

 private:
  static HRESULT GetInternalStatusAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key);
  static HRESULT IsAFeatureWithInternalStatus(ZORBaseUnknown* feature, ZORBoolean& answer);
};
