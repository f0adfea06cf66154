// Kind of update error. Stored as a decimal in error texts: never renumber.
#pragma once

enum ZORFmUpdateErrorType : int {
  ZORFmUpdateErrorType_None = 0,
  ZORFmUpdateErrorType_UpdateError = 1,
  ZORFmUpdateErrorType_UpdateCycle = 2,
};
