// Elements of combining shapes: services that only the library itself uses.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmCFEType.h"
#include "ZORFmResultType.h"

class ZORIContainer;
class ZORISpecObject;
class ZORUnicodeString;

class TrevalonCFEInternalServices {
 public:
  // The type is None when the feature is no element.
  static HRESULT GetCFEType(ZORBaseUnknown* element, ZORFmCFEType& type);
  static HRESULT IsACFE(ZORBaseUnknown* element, ZORBoolean& answer, const ZORFmResultType& type);

  // Makes an element from the startup, or of the given type, and adds it to the list of its owner. A failure
  // leaves nothing in the document.
  static HRESULT InstanciateCFE(ZORISpecObject* owner, ZORISpecObject* startup, ZORIContainer* container,
                                const ZORUnicodeString& name, ZORISpecObject** cfe);
  static HRESULT InstanciateCFE(ZORISpecObject* owner, ZORFmCFEType type, const ZORUnicodeString& name,
                                ZORISpecObject** cfe);
};
