// Errors that an operation hands out by pointer, for callers who asked for them.
#pragma once

#include "ZORError.h"

// Releases the error that is still there from before.
inline void Empty(ZORError** error) {
  if (!error) return;
  if (*error) (*error)->Flush();
  *error = nullptr;
}
