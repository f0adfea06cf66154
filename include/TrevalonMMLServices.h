// Multi-model links: from an import to its source in this part, another part or a product.
#pragma once

#include "ZORBaseUnknown.h"

class TrevalonMMLServices {
 public:
  static ZORBoolean HasMML(ZORBaseUnknown* feature);
};
