// What a publisher of parameters leads along them.
#pragma once

#include "ZORInterface.h"

class ZORIVisitor : public ZORInterface<ZORIVisitor> {
 public:
  // A failure doesn't end the walk.
  virtual HRESULT Visit(ZORBaseUnknown* object) = 0;
  virtual HRESULT VisitPublisherForRecursion(ZORBaseUnknown* publisher) = 0;
  virtual HRESULT SpecialDataNeeded() = 0;
};
using ZORIVisitor_var = ZORHandle<ZORIVisitor>;
