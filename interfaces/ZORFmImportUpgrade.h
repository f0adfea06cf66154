// What of an import is out of date and must be upgraded.
#pragma once

enum ZORFmImportUpgrade : int {
  ZORFmImportUpgrade_None = 0,
  ZORFmImportUpgrade_UpToDate = 1,
  ZORFmImportUpgrade_Import = 2,
  ZORFmImportUpgrade_TargetCFS = 3,
};
