// What is hidden for local work doesn't wait for what it points at. Imports go on following their source, as
// others take them from here.
#pragma once

#include "TrevalonServices.h"
#include "ZORIFmImportMngt.h"

inline HRESULT ReleaseGhost(ZORBaseUnknown* specification) {
  if (ZORIFmImportMngt_var(specification)) return S_OK;
  const ZORListValZORBaseUnknown_var none;
  return TrevalonServices::SwapINAttributesToNeutral(specification, ZORListValZORUnicodeString(), none);
}
