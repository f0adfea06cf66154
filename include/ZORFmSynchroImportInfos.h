// What a synchronisation of an import has found out, for the steps that follow.
#pragma once

enum ZORFmSynchroImportInfos : unsigned int {
  ZORFmSynchroImportInfos_Unknown = 1,  // always set
  ZORFmSynchroImportInfos_Force = 2,    // synchronise even if nothing has changed
  ZORFmSynchroImportInfos_ActivityChange = 4,
  ZORFmSynchroImportInfos_Upgraded = 8,
  ZORFmSynchroImportInfos_Moved = 16,
  ZORFmSynchroImportInfos_ForcePartToNotUpToDateStatus = 32,
};
