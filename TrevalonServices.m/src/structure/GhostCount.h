// The local specifications of functional sets, and how many of them are ghosts. All specifications are local,
// except the global ones.
#pragma once

#include "GhostMark.h"
#include "OwnedList.h"

// The list is null when the set holds no local specifications.
OwnedList<ZORListValZORBaseUnknown_var> LocalSpecificationsIn(ZORBaseUnknown* set);

struct GhostCount {
  int ghosts = 0;
  int others = 0;

  // Counts one specification. E_FAIL when the specification doesn't tell whether it is a ghost.
  HRESULT Add(ZORBaseUnknown* specification);
  // Counts the local specifications in the set, except `without` and those inside it.
  HRESULT AddFrom(ZORBaseUnknown* set, ZORBaseUnknown* without = nullptr);
  GhostMark GetMark() const;
};
