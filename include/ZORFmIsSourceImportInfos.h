// What a copied import is linked to, and how. This is read when the import is copied, and again when the copy
// is pasted.
#pragma once

#include "ZORFmImportType.h"
#include "ZORHandle.h"

struct ZORFmIsSourceImportInfos {
  ZORBaseUnknown_var importElement;
  ZORBaseUnknown_var copiedElement;
  ZORBaseUnknown_var sourceElement;
  ZORBaseUnknown_var sourceProduct;
  ZORFmImportType importType = ZORFmImportType_Unknown;
  int inputLinkMode = 0;  // a value of ZORFmInputLinkMode
  int inputLinkLevel = 0;
  ZORBoolean noLinkedElement = FALSE;  // the link leads to no element at the moment
};
