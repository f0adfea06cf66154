// The local specifications of functional sets, and how many of them are ghosts.
#pragma once

#include "GhostMark.h"
#include "OwnedList.h"

// Null list when there are none.
OwnedList<ZORListValZORBaseUnknown_var> LocalSpecificationsIn(ZORBaseUnknown* set);

struct GhostCount {
  int ghosts = 0;
  int others = 0;

  // E_FAIL when the specification doesn't tell.
  HRESULT Add(ZORBaseUnknown* specification);
  // What the set holds, except `without` and what that holds.
  HRESULT AddFrom(ZORBaseUnknown* set, ZORBaseUnknown* without = nullptr);
  GhostMark GetMark() const;
};
