// What the results of combining shapes answer when the host names their faces and edges. The faces come
// unchanged from what is combined, so searches include the nodes of unchanged faces.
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
