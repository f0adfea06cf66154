// What functional results and sub results answer when the host names their faces and edges. Such a result
// only shows faces that others have made, so searches must include the nodes of unchanged faces.
#pragma once

#include "ZOREMfResultBehaviourFMAdpt.h"

class ZOREMfResultBehaviourResultAdpt : public ZOREMfResultBehaviourFMAdpt {
 public:
  HRESULT HasScopeFromVisibleChild(const ZORISpecObject_var&, int& scope) override {
    scope = 3;  // yes
    return S_OK;
  }
  HRESULT SearchWithAllNodes(ZORBoolean& all) override {
    all = TRUE;
    return S_OK;
  }
};
