// Tools with a chain of shape features. Only features whose type derives from the host's "Body" have this
// interface: functional bodies don't, but elements of combining shapes for solids do.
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
