// The tree shows contributions as their specification is: with its name, and whether it is active.
#pragma once

#include "TrevalonBaseUIServices.h"

inline HRESULT RedrawWithContributions(ZORBaseUnknown* specification) {
  if (Failed(TrevalonBaseUIServices::RedrawNode(specification))) return E_FAIL;
  return TrevalonBaseUIServices::RedrawAssociatedContributionsNode(specification, TRUE);
}
