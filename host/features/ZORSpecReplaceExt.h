// Host base of ZORISpecReplace. Libraries derive from it for their own types.
#pragma once

#include "ZORISpecReplace.h"

class ZORSpecReplaceExt : public ZORISpecReplace {
 public:
  // Any other feature of the document.
  HRESULT IsElementValidForReplace(const ZORUnicodeString& role, const ZORBaseUnknown_var& candidate,
                                   ZORUnicodeString& message, int& diagnostic,
                                   const ZORBaseUnknown_var& old) override;
  // Wherever the old one stands in the attribute, in a list at the same place. Without a new one the
  // attribute only lets the old one go. E_FAIL when the old one isn't there. The feature is no longer up to
  // date.
  HRESULT Replace(const ZORUnicodeString& role, ZORBaseUnknown_var& old,
                  const ZORBaseUnknown_var& newValue) override;
};
