// Activity of features: an inactive specification stays in the document, but adds nothing to the solid.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORMbiActivity.h"

class ZORISpecAttrAccess;
class ZORISpecAttrKey;

class TrevalonActivityServices {
 public:
  // A feature without such an activity counts as active, with S_FALSE.
  static HRESULT IsActive(ZORBaseUnknown* feature, ZORBoolean& active, const ZORMbiActivity& kind);
  static HRESULT SwapActivity(ZORBaseUnknown* feature, const ZORBoolean& active);
  // Switches the feature on or off and, for a specification, the features inside it. When it is switched
  // on, those inside another inactive feature stay off. `mode` has bits of ZORFmSwapActivityMngtMode, and
  // needs MechanicalProperties or MechanicalActivity.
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
