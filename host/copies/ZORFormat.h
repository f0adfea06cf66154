// The form in which features are copied, known by its name. No format at all mostly means "as
// specification".
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORListPtr.h"
#include "ZORUnicodeString.h"

class ZORFormat : public ZORBaseUnknown {
 public:
  static constexpr const char* AsSpecification = "ZORPrtCont";
  static constexpr const char* AsResult = "ZORPrtResult";  // linked to its source
  static constexpr const char* AsResultWithoutLink = "ZORPrtResultWithOutLink";

  explicit ZORFormat(const char* name) : m_name(name) {}

  HRESULT GetName(ZORUnicodeString& name) const {
    name = m_name;
    return S_OK;
  }
  ZORBoolean IsNamed(const char* name) const { return m_name == name ? TRUE : FALSE; }

 private:
  ZORUnicodeString m_name;
};

using ZORListPtrZORFormat = ZORListPtr<ZORFormat>;
