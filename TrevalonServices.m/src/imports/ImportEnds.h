// An import and what it is linked to, read once for all that one update asks and does.
#pragma once

#include "ZORFmImportUpgrade.h"
#include "ZORICFS.h"
#include "ZORISpecObject.h"
#include "ZORSoftwareConfiguration.h"

struct ImportEnds {
  ZORBaseUnknown* import = nullptr;
  ZORSoftwareConfiguration_var configuration = nullptr;
  short level = 0;                      // 0: an import of the first generation
  ZORISpecObject_var source = nullptr;  // null: it can't be reached
  ZORICFS_var sourceCFS = nullptr, targetCFS = nullptr;
  ZORBoolean sourceFits = FALSE, targetFits = FALSE;  // whether the versions of these shapes fit
  ZORFmImportUpgrade upgrade = ZORFmImportUpgrade_None;

  bool AreThere() const { return source && sourceCFS && targetCFS; }
  bool Fit() const { return sourceFits && targetFits; }
};
