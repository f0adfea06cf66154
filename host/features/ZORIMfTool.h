// Connects the result of a tool with its shapes. Called with the current feature of the tool when a child
// came or went.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMfTool : public ZORInterface<ZORIMfTool> {
 public:
  virtual HRESULT PlugResultIn(ZORISpecObject* feature) = 0;
  // The result of the tool follows this feature.
  virtual HRESULT PlugResultOut(ZORISpecObject* feature) = 0;
};

using ZORIMfTool_var = ZORHandle<ZORIMfTool>;
