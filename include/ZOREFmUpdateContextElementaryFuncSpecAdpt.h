// Update context of elementary specifications: looks at what their input handles use, too.
#pragma once

#include "ZOREFmUpdateContextFuncSpecAdpt.h"

class ZOREFmUpdateContextElementaryFuncSpecAdpt : public ZOREFmUpdateContextFuncSpecAdpt {
 public:
  unsigned int GetUpdateContextBehavior() override;
};
