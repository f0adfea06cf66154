// Elements of combining shapes, as the library itself asks for them.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmCFEType.h"
#include "ZORFmResultType.h"

class ZORIContainer;
class ZORISpecObject;
class ZORUnicodeString;

class TrevalonCFEInternalServices {
 public:
  // None for what is no element.
  static HRESULT GetCFEType(ZORBaseUnknown* element, ZORFmCFEType& type);
  static HRESULT IsACFE(ZORBaseUnknown* element, ZORBoolean& answer, const ZORFmResultType& type);

  // A new element of the startup, or of a kind, that the owner lists. What fails leaves nothing in the
  // document.
  static HRESULT InstanciateCFE(ZORISpecObject* owner, ZORISpecObject* startup, ZORIContainer* container,
                                const ZORUnicodeString& name, ZORISpecObject** cfe);
  static HRESULT InstanciateCFE(ZORISpecObject* owner, ZORFmCFEType type, const ZORUnicodeString& name,
                                ZORISpecObject** cfe);
};
