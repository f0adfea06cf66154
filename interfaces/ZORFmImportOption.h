// How a result of the source is copied into its import.
#pragma once

enum ZORFmImportOption : int {
  ZORFmImportOption_Associative = 0,
  ZORFmImportOption_NotAssociative = 1,
  ZORFmImportOption_Synchro = 2,
  ZORFmImportOption_Replace = 3,
  ZORFmImportOption_NotAssociative_CopyAsSpec = 4,
  ZORFmImportOption_Force = 5,
};
