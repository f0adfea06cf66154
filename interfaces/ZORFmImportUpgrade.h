// What must be upgraded before an import follows its source. `_UpToDate` means that the import has the
// version of its source. With `_None` nothing is upgraded, though the versions may differ.
#pragma once

enum ZORFmImportUpgrade : int {
  ZORFmImportUpgrade_None = 0,
  ZORFmImportUpgrade_UpToDate = 1,
  ZORFmImportUpgrade_Import = 2,
  ZORFmImportUpgrade_TargetCFS = 3,
};
