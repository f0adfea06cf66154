// Host base of ZORISpecReplace. Libraries derive from it for their own types.
#pragma once

#include "ZORISpecReplace.h"

class ZORSpecReplaceExt : public ZORISpecReplace {
 public:
  // Accepts any feature of the document but this one. E_FAIL when this feature has no attribute of that name.
  HRESULT IsElementValidForReplace(const ZORUnicodeString& role, const ZORBaseUnknown_var& candidate,
                                   ZORUnicodeString& message, int& diagnostic,
                                   const ZORBaseUnknown_var& old) override;
  // Puts another feature in each place that the old one has in the attribute, and marks this feature not up
  // to date. Without `newValue`, the old one is taken out. E_FAIL when the attribute doesn't have it.
  HRESULT Replace(const ZORUnicodeString& role, ZORBaseUnknown_var& old,
                  const ZORBaseUnknown_var& newValue) override;
};
