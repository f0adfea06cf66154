// What is hidden for local work doesn't wait for what it points at. Imports go on following their source, as
// others take them from here.
#pragma once

#include "ModifierChains.h"
#include "TrevalonServices.h"
#include "ZORIFmImportMngt.h"

inline HRESULT ReleaseGhost(ZORBaseUnknown* specification) {
  if (ZORIFmImportMngt_var(specification)) return S_OK;
  const ZORListValZORBaseUnknown_var none;
  ZORListValZORUnicodeString kept;
  kept.Append("_ListOfElementaryFuncSpecs");  // what it is made of: others get its changes
  // What stands on an instance of a template gets what that gives back.
  if (ListAllModifiersOf(specification).Size()) kept.Append("_ListOfCFE");
  return TrevalonServices::SwapINAttributesToNeutral(specification, kept, none);
}
