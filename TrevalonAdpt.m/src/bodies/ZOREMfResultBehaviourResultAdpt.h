// What functional results and sub results tell about the names of their faces and edges. These results show
// faces that other features have made. So a search must also take faces that the result itself left
// unchanged.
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
