// Answering it marks a body: a tool with a chain of shape features.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMechanicalTool : public ZORInterface<ZORIMechanicalTool> {
 public:
  // The last shape feature, which carries the result; none in an empty tool.
  virtual HRESULT GetCurrentFeature(ZORISpecObject*& feature) = 0;
  virtual HRESULT GetFirstFeature(ZORISpecObject*& feature) = 0;
};

using ZORIMechanicalTool_var = ZORHandle<ZORIMechanicalTool>;
