// The state of a functional specification, or of one of its results to connect. Only elementary
// specifications tell the state of their source.
#pragma once

enum ZORFmFRTCStatus : unsigned int {
  ZORFmFRTCStatus_IsModified = 1,  // a modifier takes its place
  ZORFmFRTCStatus_IsLocalModifier = 2,
  ZORFmFRTCStatus_IsDeactivated = 4,
  ZORFmFRTCStatus_IsGhost = 8,
  ZORFmFRTCStatus_IsImported = 16,
  ZORFmFRTCStatus_IsSourceDeactivated = 32,
  ZORFmFRTCStatus_IsSourceModified = 64,
};
