// Version of the combining shape that a functional specification was made for.
#pragma once

#include "ZOREFmVersionMngtAdpt.h"

class ZOREFmVersionMngtFuncSpecAdpt : public ZOREFmVersionMngtAdpt {
 public:
  ZORISpecAttrKey* GetVersionStaticAttrKey() const override;
};
