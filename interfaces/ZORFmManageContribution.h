// Tells which contributions of an element are brought in line with its operands, and how. Where the results
// of an element are listed, it tells which of them. `_All` is a bit of its own, not the sum of the others.
#pragma once

enum ZORFmManageContribution : unsigned int {
  ZORFmManageContribution_Unknown = 0x1,
  ZORFmManageContribution_All = 0x2,
  ZORFmManageContribution_Basic = 0x4,  // the specification's own
  ZORFmManageContribution_EFS = 0x8,
  ZORFmManageContribution_DressupEFS = 0x10,
  ZORFmManageContribution_InternalFunctionalElement = 0x20,
  ZORFmManageContribution_InInternalCFE = 0x40,
  ZORFmManageContribution_ElementaryImport = 0x80,
  ZORFmManageContribution_WithoutComputeOperandsToConnect = 0x100,
  ZORFmManageContribution_WithoutManageElementaryFunctionalSpecifications = 0x200,
  ZORFmManageContribution_WithUpdate = 0x400,  // wins over WithBuild
  ZORFmManageContribution_WithBuild = 0x800,
  ZORFmManageContribution_SwapNotUpToDate = 0x1000,
  ZORFmManageContribution_EvaluateInternalFRTCResult = 0x2000,
  ZORFmManageContribution_NoOptimLinkContribution = 0x4000,
  ZORFmManageContribution_ImportSynchroOptimResult = 0x8000,
  ZORFmManageContribution_FlushError = 0x10000,
};
