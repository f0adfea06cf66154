// Visits the parameters and children that a feature publishes: see ZORIParmPublisher::VisitChildren.
#pragma once

#include "ZORInterface.h"

class ZORIVisitor : public ZORInterface<ZORIVisitor> {
 public:
  // Called for each object. A failure doesn't end the visits.
  virtual HRESULT Visit(ZORBaseUnknown* object) = 0;
  // Asked after the visit of a child, when all levels are visited. S_OK: go on with what the child publishes.
  virtual HRESULT VisitPublisherForRecursion(ZORBaseUnknown* publisher) = 0;
  // This host never calls it.
  virtual HRESULT SpecialDataNeeded() = 0;
};
using ZORIVisitor_var = ZORHandle<ZORIVisitor>;
