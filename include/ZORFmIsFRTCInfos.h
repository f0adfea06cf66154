// What the synchronisation of an imported result to connect has found: how the result compares with its
// source, and whether it must be copied again and its contribution rebuilt.
#pragma once

#include "HResult.h"

struct ZORFmIsFRTCInfos {
  ZORBoolean targetHasScope = FALSE;
  ZORBoolean sourceHasScope = FALSE;
  ZORBoolean resultInfosSynchronized = FALSE;
  ZORBoolean updateStampSynchronized = FALSE;
  ZORBoolean sourceStatusSynchronized = FALSE;
  ZORBoolean newResult = FALSE;         // the result of the source must be copied again
  ZORBoolean forcePropagation = FALSE;  // the contribution must be rebuilt
};
