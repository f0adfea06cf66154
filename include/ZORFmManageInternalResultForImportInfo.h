// What was done when a result of the source was copied to the import.
#pragma once

enum ZORFmManageInternalResultForImportInfo : unsigned int {
  ZORFmManageInternalResultForImportInfo_Unknown = 1,
  ZORFmManageInternalResultForImportInfo_EmptyFRTC = 2,
  ZORFmManageInternalResultForImportInfo_DeleteScope = 4,
  ZORFmManageInternalResultForImportInfo_AlreadyDeletedScope = 8,  // there was no scope to delete
  ZORFmManageInternalResultForImportInfo_CopyBodyResultOf = 16,
  ZORFmManageInternalResultForImportInfo_WithTransfo = 32,
  ZORFmManageInternalResultForImportInfo_NotAssociative = 64,  // this and the next five: how it was copied
  ZORFmManageInternalResultForImportInfo_Associative = 128,
  ZORFmManageInternalResultForImportInfo_Synchro = 256,
  ZORFmManageInternalResultForImportInfo_Replace = 512,
  ZORFmManageInternalResultForImportInfo_Force = 1024,
  ZORFmManageInternalResultForImportInfo_CopyAsSpec = 2048,
  ZORFmManageInternalResultForImportInfo_Standard = 4096,
};
