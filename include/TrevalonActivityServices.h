// Activity of features: an inactive specification stays in the document, but adds nothing to the solid.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORMbiActivity.h"

class ZORISpecAttrAccess;
class ZORISpecAttrKey;

class TrevalonActivityServices {
 public:
  // TRUE also when the feature has no such activity (S_FALSE).
  static HRESULT IsActive(ZORBaseUnknown* feature, ZORBoolean& active, const ZORMbiActivity& kind);
  static HRESULT SwapActivity(ZORBaseUnknown* feature, const ZORBoolean& active);
  // The whole switch, inner features included. `mode`: bits of ZORFmSwapActivityMngtMode.
  static HRESULT SwapActivity(ZORBaseUnknown* feature, ZORBoolean active, unsigned int mode);

  // The activity attribute of a feature, for whoever answers the host's activity interfaces. 1: inactive.
  static int GetFmAttrActivity(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key);
  static void SwapFmAttrActivity(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                 const ZORBoolean& active);

 private:
  static HRESULT IsActive_Geom(ZORBaseUnknown* feature, ZORBoolean& active);
  static HRESULT IsActive_MML(ZORBaseUnknown* feature, ZORBoolean& active);
};
