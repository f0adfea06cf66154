// What is copied or deleted together: all that the designer selected, so that its order counts for nothing.
// Only without selection the boundary tells, which is still being filled.
#pragma once

#include "ZORLists.h"

inline const ZORListValZORBaseUnknown_var& GoingAlong(const ZORListValZORBaseUnknown_var& boundary,
                                                      const ZORListValZORBaseUnknown_var* selection) {
  return selection ? *selection : boundary;
}
