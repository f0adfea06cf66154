// Combining shapes: which one an element belongs to, and its version.
#pragma once

#include "ZORLists.h"

class ZORI3DGeometricalElement;
class ZORICFS;

class TrevalonCFSServices {
 public:
  // Whether the element lies under that combining shape, or under any when null.
  static HRESULT IsInCFS(ZORBaseUnknown* element, ZORBoolean& answer, ZORICFS* cfs);
  // Result of the element's combining shape. An empty type takes any.
  static HRESULT GetCFSResult(ZORBaseUnknown* element, ZORI3DGeometricalElement** result,
                              const ZORUnicodeString& type);
  // Version of the element's combining shape and, when asked for, that shape. An empty type takes any.
  static HRESULT GetCFSVersion(ZORBaseUnknown* element, int& version, ZORICFS** cfs,
                               const ZORUnicodeString& type);
};
