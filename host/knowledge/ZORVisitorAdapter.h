// Base of visitors: they go deeper everywhere, and only tell what to do with an object.
#pragma once

#include "ZORIVisitor.h"

class ZORVisitorAdapter : public ZORIVisitor {
 public:
  HRESULT VisitPublisherForRecursion(ZORBaseUnknown*) override { return S_OK; }
  HRESULT SpecialDataNeeded() override { return S_FALSE; }
};
