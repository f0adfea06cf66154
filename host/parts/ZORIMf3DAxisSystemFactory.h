// Makes axis systems; the container of a part has this interface.
#pragma once

#include "ZORInterface.h"

class ZORIMf3DAxisSystem;
struct ZORMathAxis;

class ZORIMf3DAxisSystemFactory : public ZORInterface<ZORIMf3DAxisSystemFactory> {
 public:
  // Makes an axis system, which has no father yet.
  virtual HRESULT CreateAxisSystem(const ZORMathAxis& axis, ZORIMf3DAxisSystem*& system) = 0;
};

using ZORIMf3DAxisSystemFactory_var = ZORHandle<ZORIMf3DAxisSystemFactory>;
