// The state of a functional or elementary specification, or of a result to connect. GetFuncSpecStatus tells
// the last three bits only of elementary specifications, and only with ZORFmFuncSpecStatusSearchMode_EFS.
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
