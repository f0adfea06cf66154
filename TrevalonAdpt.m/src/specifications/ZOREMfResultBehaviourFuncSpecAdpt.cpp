// How specifications answer naming: they have results, but no scope of their own.
#include "ZOREMfResultBehaviourFMAdpt.h"

class ZOREMfResultBehaviourFuncSpecAdpt
    : public ZORExtension<ZOREMfResultBehaviourFuncSpecAdpt, ZOREMfResultBehaviourFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  HRESULT HasScope(int& scope) override {
    scope = 0;
    return S_OK;
  }
  HRESULT HasScopeFromVisibleChild(const ZORISpecObject_var&, int& scope) override {
    scope = 3;
    return S_OK;
  }
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourFuncSpecAdpt)
