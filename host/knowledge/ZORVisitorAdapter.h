// Base of visitors that go down into all children. A derived class tells what to do with each object.
#pragma once

#include "ZORIVisitor.h"

class ZORVisitorAdapter : public ZORIVisitor {
 public:
  HRESULT VisitPublisherForRecursion(ZORBaseUnknown*) override { return S_OK; }
  HRESULT SpecialDataNeeded() override { return S_FALSE; }
};
