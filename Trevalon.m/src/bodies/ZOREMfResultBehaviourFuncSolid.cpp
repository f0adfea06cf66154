// How functional results answer naming: their faces come unchanged from what they combine, so searches take all nodes.
#include "ZOREMfResultBehaviourFMAdpt.h"

class ZOREMfResultBehaviourFuncSolid
    : public ZORExtension<ZOREMfResultBehaviourFuncSolid, ZOREMfResultBehaviourFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSolid", "MainFunctionalSetSolid"}};

  HRESULT HasScopeFromVisibleChild(const ZORISpecObject_var&, int& scope) override {
    scope = 3;
    return S_OK;
  }
  HRESULT SearchWithAllNodes(ZORBoolean& all) override {
    all = TRUE;
    return S_OK;
  }
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourFuncSolid)
