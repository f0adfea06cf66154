// Common kind of scopes and graphs.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORKind.h"

class ZORBrpGraph;

class ZORBrpRoot : public ZORRootKind<ZORBrpRoot> {
 public:
  // Of a scope: never 0, not used again while the document is open, and new after every change of the result.
  // 0 on a graph.
  virtual unsigned int GetElementNumber() const = 0;
  virtual ZORBrpGraph* GetGraph() const = 0;
};
