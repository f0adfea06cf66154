// An import, its source, and the combining shapes of both. A synchronisation reads them first, and hands them
// to its steps.
#pragma once

#include "ZORFmImportUpgrade.h"
#include "ZORICFS.h"
#include "ZORISpecObject.h"
#include "ZORSoftwareConfiguration.h"

struct ImportEnds {
  ZORBaseUnknown* import = nullptr;
  ZORSoftwareConfiguration_var configuration = nullptr;
  short level = 0;                      // generation of the import; 0 is the oldest
  ZORISpecObject_var source = nullptr;  // null when the source can't be reached
  ZORICFS_var sourceCFS = nullptr, targetCFS = nullptr;
  // Whether the import can work with the versions of the two combining shapes.
  ZORBoolean sourceFits = FALSE, targetFits = FALSE;
  ZORFmImportUpgrade upgrade = ZORFmImportUpgrade_None;

  bool AreThere() const { return source && sourceCFS && targetCFS; }
  bool Fit() const { return sourceFits && targetFits; }
};
