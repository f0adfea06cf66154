// Redraws a specification in the tree, and its contributions, too.
#pragma once

#include "TrevalonBaseUIServices.h"

inline HRESULT RedrawWithContributions(ZORBaseUnknown* specification) {
  if (Failed(TrevalonBaseUIServices::RedrawNode(specification))) return E_FAIL;
  return TrevalonBaseUIServices::RedrawAssociatedContributionsNode(specification, TRUE);
}
