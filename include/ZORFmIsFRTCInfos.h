// What the synchronisation of one imported result to connect found: imports fill it, the links of
// contributions follow it.
#pragma once

#include "HResult.h"

struct ZORFmIsFRTCInfos {
  ZORBoolean targetHasScope = FALSE;
  ZORBoolean sourceHasScope = FALSE;
  ZORBoolean resultInfosSynchronized = FALSE;
  ZORBoolean updateStampSynchronized = FALSE;
  ZORBoolean sourceStatusSynchronized = FALSE;
  ZORBoolean newResult = FALSE;         // the source result must be copied again
  ZORBoolean forcePropagation = FALSE;  // the contribution must be rebuilt
};
