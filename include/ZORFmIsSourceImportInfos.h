// Source of an import as its link tells it, for a copy of the import.
#pragma once

#include "ZORFmImportType.h"
#include "ZORHandle.h"

struct ZORFmIsSourceImportInfos {
  ZORBaseUnknown_var importElement;
  ZORBaseUnknown_var copiedElement;
  ZORBaseUnknown_var sourceElement;
  ZORBaseUnknown_var sourceProduct;
  ZORFmImportType importType = ZORFmImportType_Unknown;
  int inputLinkMode = 0;  // of ZORFmInputLinkMode
  int inputLinkLevel = 0;
  ZORBoolean noLinkedElement = FALSE;  // the source isn't loaded
};
