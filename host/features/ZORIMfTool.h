// Connects the result of a tool with its shapes, as these come and go.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMfTool : public ZORInterface<ZORIMfTool> {
 public:
  // Does nothing in this host.
  virtual HRESULT PlugResultIn(ZORISpecObject* feature) = 0;
  // Lets the result of the tool follow this feature. Null takes the result away.
  virtual HRESULT PlugResultOut(ZORISpecObject* feature) = 0;
};

using ZORIMfTool_var = ZORHandle<ZORIMfTool>;
