// Host base of ZORISpecReplace. Libraries derive from it for their own types.
#pragma once

#include "ZORISpecReplace.h"

class ZORSpecReplaceExt : public ZORISpecReplace {
 public:
  // Accepts any other feature of the document.
  HRESULT IsElementValidForReplace(const ZORUnicodeString& role, const ZORBaseUnknown_var& candidate,
                                   ZORUnicodeString& message, int& diagnostic,
                                   const ZORBaseUnknown_var& old) override;
  // Replaces the old feature wherever it stands in the attribute, in a list at the same place. Without a new
  // one, the old one is only removed. E_FAIL when it isn't in the attribute. Marks this feature not up to
  // date.
  HRESULT Replace(const ZORUnicodeString& role, ZORBaseUnknown_var& old,
                  const ZORBaseUnknown_var& newValue) override;
};
