// Version of a combining shape, kept by a functional specification. An import remembers which version the
// combining shape of its source had. The library writes no version on other specifications.
#pragma once

#include "ZOREFmVersionMngtAdpt.h"

class ZOREFmVersionMngtFuncSpecAdpt : public ZOREFmVersionMngtAdpt {
 public:
  ZORISpecAttrKey* GetVersionStaticAttrKey() const override;
};
