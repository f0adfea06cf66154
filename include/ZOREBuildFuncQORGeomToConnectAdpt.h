// Builds a surfacic result to connect that makes its own body. Derived classes list the inputs of this body,
// and make it in CreateBody: see ZOREBuildQORGeomAdpt.
#pragma once

#include "ZOREBuildQORGeomAdpt.h"

class ZOREBuildFuncQORGeomToConnectAdpt : public ZOREBuildQORGeomAdpt {
 public:
  ZORMfErrUpdate* CreateBasicUpdateError(const char* file, int line, const char* text) override;
};
