// Host base of ZORISpecReplace. Libraries derive from it for their own types.
#pragma once

#include "ZORISpecReplace.h"

class ZORSpecReplaceExt : public ZORISpecReplace {
 public:
  // Accepts any feature of the document but this one. E_FAIL when this feature has no attribute of that name.
  HRESULT IsElementValidForReplace(const ZORUnicodeString& role, const ZORBaseUnknown_var& candidate,
                                   ZORUnicodeString& message, int& diagnostic,
                                   const ZORBaseUnknown_var& old) override;
  // Replaces the old feature wherever it stands in the attribute, in a list at the same place. Without
  // `newValue`, the old feature is only removed. E_FAIL when the attribute doesn't have the old feature.
  // Marks this feature not up to date.
  HRESULT Replace(const ZORUnicodeString& role, ZORBaseUnknown_var& old,
                  const ZORBaseUnknown_var& newValue) override;
};
