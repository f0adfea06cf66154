// Tells which changes are collected for the update of an elementary specification: those of its inputs, and
// of what its input handles use. Applications derive from this class, and register their class for
// ZORIFmUpdateContext.
#pragma once

#include "ZOREFmUpdateContextFuncSpecAdpt.h"

class ZOREFmUpdateContextElementaryFuncSpecAdpt : public ZOREFmUpdateContextFuncSpecAdpt {
 public:
  unsigned int GetUpdateContextBehavior() override;
};
