// Internal status of a functional feature: what it keeps across updates and sessions, such as whether it is a
// ghost, in bits (ZORMbiInternalStatus) of the attribute "_InternalStatus". Where the type doesn't declare
// the attribute, the first write adds it. A mask counts as set when all of its bits are.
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

  // The library keeps this bit for applications, and doesn't use it itself.
  static HRESULT IsImpactedByEditionStatus(ZORBaseUnknown* feature, ZORBoolean& impacted);
  static HRESULT SetImpactedByEditionStatus(ZORBaseUnknown* feature, ZORBoolean value);

  // A conditional report decides whether a feature must be built again. These keep its last decision: TRUE
  // when the feature had to be built, FALSE when it kept its old result. S_FALSE: no decision is recorded.
  static HRESULT GetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature, ZORBoolean& impact);
  static HRESULT SetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature, ZORBoolean impact);
  static HRESULT UnsetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature);

 private:
  static HRESULT GetInternalStatusAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key);
  static HRESULT IsAFeatureWithInternalStatus(ZORBaseUnknown* feature, ZORBoolean& answer);
};
