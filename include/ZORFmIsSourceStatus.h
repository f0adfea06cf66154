// State of an import's source.
#pragma once

#include "HResult.h"
#include "ZORUnicodeString.h"

struct ZORFmIsSourceStatus {
  ZORBoolean activated = TRUE;
  ZORBoolean modified = FALSE;  // by local modifiers

  // Assigns a fresh record, so the member initializers apply again: activated is TRUE, modified
  // FALSE.
  void Init() { *this = {}; }
  void Init(const ZORFmIsSourceStatus& other) { *this = other; }
  // Not the same as Init(): activated ends up FALSE here, so Dump then reports a deactivated,
  // unmodified source.
  void Raz() { activated = modified = FALSE; }
  ZORUnicodeString Dump() const {
    return ZORUnicodeString(activated ? " <Activated> " : " <Deactivated> ") +
           (modified ? " <Modified> " : " <Not Modified> ");
  }
};
