// Whose application data are made or synchronised.
#pragma once

enum ZORFmImportUserDataMngt : int {
  ZORFmImportUserDataMngt_All = 1,
  ZORFmImportUserDataMngt_OnlyImport = 2,
  ZORFmImportUserDataMngt_OnlyElementaryImport = 3,
};
