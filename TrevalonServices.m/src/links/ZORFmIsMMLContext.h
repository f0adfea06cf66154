// The link to create between an import and its source, read out of a ZORFmIsSelectionImportContext.
#pragma once

#include "ZORFmImportBehavior.h"
#include "ZORFmImportBehavior2.h"
#include "ZORHandle.h"

struct ZORFmIsMMLContext {
  ZORBaseUnknown_var contextProduct;  // where the paths of both ends meet; the part when both lie in one
  ZORBaseUnknown_var sourceProduct;
  ZORBaseUnknown_var targetProduct;
  ZORBaseUnknown_var pathObjects[4];  // never set
  int inputLinkMode = 0;              // a value of ZORFmInputLinkMode
  unsigned int importBehavior = ZORFmImportBehavior_Default;
  unsigned int importBehavior2 = ZORFmImportBehavior2_Default;
  ZORBoolean keepLink = FALSE;  // never read
};
