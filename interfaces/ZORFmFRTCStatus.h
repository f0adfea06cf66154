// Status of a functional specification or of one of its results to connect. The bits on the source are told
// only for elementary specifications.
#pragma once

enum ZORFmFRTCStatus : unsigned int {
  ZORFmFRTCStatus_IsModified = 1,  // a local modifier replaces it
  ZORFmFRTCStatus_IsLocalModifier = 2,
  ZORFmFRTCStatus_IsDeactivated = 4,
  ZORFmFRTCStatus_IsGhost = 8,
  ZORFmFRTCStatus_IsImported = 16,
  ZORFmFRTCStatus_IsSourceDeactivated = 32,
  ZORFmFRTCStatus_IsSourceModified = 64,
};
