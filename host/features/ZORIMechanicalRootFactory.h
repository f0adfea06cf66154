// Makes bodies and sets in a part. The part container has this interface. `position` is the number of
// children before the new one; a negative one puts it at the end. Any creation may raise a host error.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIBasicTool;

class ZORIMechanicalRootFactory : public ZORInterface<ZORIMechanicalRootFactory> {
 public:
  virtual HRESULT CreateGeometricalSet(const ZORUnicodeString& name, ZORISpecObject* father,
                                       ZORIBasicTool*& tool, int position) = 0;
  virtual HRESULT CreateOrderedGeometricalSet(const ZORUnicodeString& name, ZORISpecObject* father,
                                              ZORIBasicTool*& tool, int position) = 0;
  // Returns the new body, or null when it can't be made there.
  virtual ZORISpecObject_var CreateSolidBody(const ZORUnicodeString& name, ZORISpecObject* father,
                                             int position = -1) = 0;
};

using ZORIMechanicalRootFactory_var = ZORHandle<ZORIMechanicalRootFactory>;
