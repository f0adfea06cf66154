// Redraws a specification in the tree, and with it its contributions: they show its name, and whether it is
// active.
#pragma once

#include "TrevalonBaseUIServices.h"

inline HRESULT RedrawWithContributions(ZORBaseUnknown* specification) {
  if (Failed(TrevalonBaseUIServices::RedrawNode(specification))) return E_FAIL;
  return TrevalonBaseUIServices::RedrawAssociatedContributionsNode(specification, TRUE);
}
