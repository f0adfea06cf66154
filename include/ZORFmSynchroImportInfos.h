// What a synchronisation of an import has found; handed to each of its steps.
#pragma once

enum ZORFmSynchroImportInfos : unsigned int {
  ZORFmSynchroImportInfos_Unknown = 1,  // always set
  ZORFmSynchroImportInfos_Force = 2,    // the caller asked for it although nothing may have changed
  ZORFmSynchroImportInfos_ActivityChange = 4,
  ZORFmSynchroImportInfos_Upgraded = 8,
  ZORFmSynchroImportInfos_Moved = 16,
  ZORFmSynchroImportInfos_ForcePartToNotUpToDateStatus = 32,
};
