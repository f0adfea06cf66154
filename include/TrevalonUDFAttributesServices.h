// The name that an instance of a user-defined feature keeps in its attribute _UdfName. GetUdfName and
// RazUdfName answer S_FALSE when there is none.
#pragma once

#include "ZORLists.h"

class TrevalonUDFAttributesServices {
 public:
  static HRESULT GetUdfName(ZORBaseUnknown* feature, ZORUnicodeString& name);
  static HRESULT SetUdfName(ZORBaseUnknown* feature, const ZORUnicodeString& name);
  static HRESULT RazUdfName(ZORBaseUnknown* feature);
};
