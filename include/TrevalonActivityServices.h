// Activity of features: an inactive specification stays in the document, but has no effect on the solid.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORMbiActivity.h"

class ZORISpecAttrAccess;
class ZORISpecAttrKey;

class TrevalonActivityServices {
 public:
  // A feature that has no activity of this kind counts as active, with S_FALSE.
  static HRESULT IsActive(ZORBaseUnknown* feature, ZORBoolean& active, const ZORMbiActivity& kind);
  static HRESULT SwapActivity(ZORBaseUnknown* feature, const ZORBoolean& active);
  // Switches the feature on or off and, for a specification, the features inside it. `mode` has bits of
  // ZORFmSwapActivityMngtMode. At least one of two must be set: MechanicalProperties switches a feature,
  // MechanicalActivity only tells it of the change.
  static HRESULT SwapActivity(ZORBaseUnknown* feature, ZORBoolean active, unsigned int mode);

  // Reads the activity attribute for classes that answer the host's activity interfaces: 1 when the feature
  // is inactive, else 0.
  static int GetFmAttrActivity(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key);
  // Tells the feature that it goes on or off, then writes the attribute.
  static void SwapFmAttrActivity(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                 const ZORBoolean& active);

 private:
  static HRESULT IsActive_Geom(ZORBaseUnknown* feature, ZORBoolean& active);
  static HRESULT IsActive_MML(ZORBaseUnknown* feature, ZORBoolean& active);
};
