// Returns the features that are copied or deleted together: all that the designer has selected. Without a
// selection, this is the boundary, the host's list of what must go along. The boundary is still being filled,
// so an answer from it depends on what the host has put there so far.
#pragma once

#include "ZORLists.h"

inline const ZORListValZORBaseUnknown_var& GoingAlong(const ZORListValZORBaseUnknown_var& boundary,
                                                      const ZORListValZORBaseUnknown_var* selection) {
  return selection ? *selection : boundary;
}
