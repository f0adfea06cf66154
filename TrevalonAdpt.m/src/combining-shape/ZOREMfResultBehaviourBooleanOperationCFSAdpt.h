// What the boolean operations of a combining shape tell about the names of their faces and edges: an
// operation counts as having a result as soon as one operand has a body.
#pragma once

#include "ZOREMfResultBehaviourFMAdpt.h"

class ZOREMfResultBehaviourBooleanOperationCFSAdpt : public ZOREMfResultBehaviourFMAdpt {
 public:
  HRESULT HasScope(int& scope) override;
  using ZOREMfResultBehaviourFMAdpt::HasScopeFromSlave;
  HRESULT HasScopeFromSlave(const ZORISpecObject_var& slave, int& scope) override;
  HRESULT SearchWithAllNodes(ZORBoolean& all) override;
  HRESULT GetOperatedFeature(ZORISpecObject** feature) override;
};
