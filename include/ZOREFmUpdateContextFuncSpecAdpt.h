// Base class for elementary specifications: tells that the changes of all their inputs are collected for
// their update.
#pragma once

#include "ZOREFmUpdateContextAdpt.h"

class ZOREFmUpdateContextFuncSpecAdpt : public ZOREFmUpdateContextAdpt {
 public:
  unsigned int GetUpdateContextBehavior() override;
};
