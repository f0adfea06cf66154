// Whether a specification in this state adds its shape to the solid of its body, rather than letting pass
// what stands there.
#pragma once

#include "Flags.h"
#include "ZORFmFRTCStatus.h"

inline bool AddsItsShape(unsigned int status) {
  const auto is = [status](ZORFmFRTCStatus bit) { return HasFlags(status, bit); };
  if (is(ZORFmFRTCStatus_IsModified)) return false;
  if (is(ZORFmFRTCStatus_IsDeactivated) || is(ZORFmFRTCStatus_IsGhost)) {
    return is(ZORFmFRTCStatus_IsLocalModifier);
  }
  return !is(ZORFmFRTCStatus_IsImported) ||
         !(is(ZORFmFRTCStatus_IsSourceDeactivated) || is(ZORFmFRTCStatus_IsSourceModified));
}
