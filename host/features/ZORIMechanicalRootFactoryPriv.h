// Makes bodies in a part, also hybrid ones, which are for solids and surfaces together. The part container
// has this interface. Without position, the new body comes last.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIBasicTool;

class ZORIMechanicalRootFactoryPriv : public ZORInterface<ZORIMechanicalRootFactoryPriv> {
 public:
  virtual HRESULT CreateBody(const ZORUnicodeString& name, ZORISpecObject* father, int position,
                             ZORBoolean hybrid, ZORIBasicTool*& tool) = 0;
  virtual HRESULT CreateBody(const ZORUnicodeString& name, ZORISpecObject* father, ZORBoolean hybrid,
                             ZORIBasicTool*& tool) = 0;
};

using ZORIMechanicalRootFactoryPriv_var = ZORHandle<ZORIMechanicalRootFactoryPriv>;
