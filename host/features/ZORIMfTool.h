// Connects the result of a tool with its shapes. Called with the current feature of the tool when a child was
// added or removed.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMfTool : public ZORInterface<ZORIMfTool> {
 public:
  virtual HRESULT PlugResultIn(ZORISpecObject* feature) = 0;
  // Lets the result of the tool follow this feature.
  virtual HRESULT PlugResultOut(ZORISpecObject* feature) = 0;
};

using ZORIMfTool_var = ZORHandle<ZORIMfTool>;
