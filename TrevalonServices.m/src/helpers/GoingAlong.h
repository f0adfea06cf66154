// Returns the features that are copied or deleted together: the selected ones. Without a selection, this is
// the boundary, the host's list of what must go along. This list is still being filled, so it may lack some
// of these features.
#pragma once

#include "ZORLists.h"

inline const ZORListValZORBaseUnknown_var& GoingAlong(const ZORListValZORBaseUnknown_var& boundary,
                                                      const ZORListValZORBaseUnknown_var* selection) {
  return selection ? *selection : boundary;
}
