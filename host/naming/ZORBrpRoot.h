// What scopes and graphs have in common.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORKind.h"

class ZORBrpGraph;

class ZORBrpRoot : public ZORRootKind<ZORBrpRoot> {
 public:
  // The number of a scope's result. It is never 0, isn't used again while the document is open, and is new
  // after every change of the result. A graph has the number 0.
  virtual unsigned int GetElementNumber() const = 0;
  virtual ZORBrpGraph* GetGraph() const = 0;
};
