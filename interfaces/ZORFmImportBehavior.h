// Options of a functional import; more are in ZORFmImportBehavior2.
#pragma once

enum ZORFmImportBehavior : unsigned int {
  ZORFmImportBehavior_Default = 0x1,
  ZORFmImportBehavior_Strictness = 0x2,  // no effect
  ZORFmImportBehavior_Unicity = 0x4,     // no effect
  ZORFmImportBehavior_KeepBridge = 0x8,
  ZORFmImportBehavior_ChangeContextAuthorized = 0x10,     // no effect
  ZORFmImportBehavior_ChangeContextNotAuthorized = 0x20,  // no effect
  ZORFmImportBehavior_Position_Before = 0x40,  // of the three positions, the first that is set is taken
  ZORFmImportBehavior_Position_After = 0x80,
  ZORFmImportBehavior_Position_Inside = 0x100,
  ZORFmImportBehavior_Without_Dressup = 0x200,
  ZORFmImportBehavior_ImportCFEOfCFS = 0x400,
  ZORFmImportBehavior_WithInternalCFE = 0x800,  // no effect
  ZORFmImportBehavior_WithFunctionalSubResult = 0x1000,
  ZORFmImportBehavior_LockInitEmptyCFS = 0x2000,
  ZORFmImportBehavior_LockManageContributions = 0x4000,
  ZORFmImportBehavior_AuthorizedOnlyPublishedElements = 0x8000,
  ZORFmImportBehavior_AuthorizedUnpublishedElements = 0x10000,
  ZORFmImportBehavior_AuthorizeUnpublishedElementsBySetting = 0x20000,
  ZORFmImportBehavior_Source_Published = 0x40000,                          // no effect
  ZORFmImportBehavior_PositionedRepresentationToRepresentation = 0x80000,  // no effect
  ZORFmImportBehavior_ZORBack_ResultManagement = 0x100000,
};
