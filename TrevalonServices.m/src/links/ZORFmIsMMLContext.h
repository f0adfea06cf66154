// Tells TrevalonMMLServices::CreateMML which link to make between an import and its source.
#pragma once

#include "ZORFmImportBehavior.h"
#include "ZORFmImportBehavior2.h"
#include "ZORHandle.h"

struct ZORFmIsMMLContext {
  // The product in which the paths to the import and to its source meet. When both lie in the same part, it
  // is this part.
  ZORBaseUnknown_var contextProduct;
  ZORBaseUnknown_var sourceProduct;
  ZORBaseUnknown_var targetProduct;
  ZORBaseUnknown_var pathObjects[4];  // never set
  int inputLinkMode = 0;              // a value of ZORFmInputLinkMode
  unsigned int importBehavior = ZORFmImportBehavior_Default;
  unsigned int importBehavior2 = ZORFmImportBehavior2_Default;
  ZORBoolean keepLink = FALSE;  // never read
};
