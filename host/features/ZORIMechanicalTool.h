// Only bodies have this interface: tools with a chain of shape features.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMechanicalTool : public ZORInterface<ZORIMechanicalTool> {
 public:
  // Returns the last shape feature, which carries the result. An empty tool has none.
  virtual HRESULT GetCurrentFeature(ZORISpecObject*& feature) = 0;
  virtual HRESULT GetFirstFeature(ZORISpecObject*& feature) = 0;
};

using ZORIMechanicalTool_var = ZORHandle<ZORIMechanicalTool>;
