// Steps that complete a functional import.
#pragma once

enum ZORFmManageImportMode : unsigned int {
  ZORFmManageImportMode_Unknown = 1,
  ZORFmManageImportMode_All_UserData = 2,  // application data of the import and of its elementary imports
  ZORFmManageImportMode_OnlyElementaryImport_UserData = 4,
  ZORFmManageImportMode_OnlyImport_UserData = 8,
  ZORFmManageImportMode_Dressup = 16,
  ZORFmManageImportMode_All_ManageAllContributions = 32,
  ZORFmManageImportMode_All_PrepareFunctionalBody = 64,
  ZORFmManageImportMode_All_FunctionalSubResult = 128,
  ZORFmManageImportMode_All_TR = 256,  // technological results
  ZORFmManageImportMode_BreakForcedLink = 512,
  ZORFmManageImportMode_SendNotifVisu = 1024,
  ZORFmManageImportMode_InitInternalContext = 2048,
};

// The steps of a new import: all but the application data of its elementary imports.
inline constexpr unsigned int ZORFmManageImportMode_NewImport = 0xFF8;
