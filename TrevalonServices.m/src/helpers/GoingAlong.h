// What is copied or deleted together: all that the designer selected. Only without a selection the boundary
// counts: it is still being filled, so that the answer would depend on the order.
#pragma once

#include "ZORLists.h"

inline const ZORListValZORBaseUnknown_var& GoingAlong(const ZORListValZORBaseUnknown_var& boundary,
                                                      const ZORListValZORBaseUnknown_var* selection) {
  return selection ? *selection : boundary;
}
