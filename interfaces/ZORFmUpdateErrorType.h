// Kind of update error. TrevalonErrorServices::CreateFMErrorInfosString writes it as a number into its text.
#pragma once

enum ZORFmUpdateErrorType : int {
  ZORFmUpdateErrorType_None = 0,
  ZORFmUpdateErrorType_UpdateError = 1,
  ZORFmUpdateErrorType_UpdateCycle = 2,
};
