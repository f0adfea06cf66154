// Update context of functional specifications: looks at all their inputs.
#pragma once

#include "ZOREFmUpdateContextAdpt.h"

class ZOREFmUpdateContextFuncSpecAdpt : public ZOREFmUpdateContextAdpt {
 public:
  unsigned int GetUpdateContextBehavior() override;
};
