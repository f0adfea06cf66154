// What specifications tell about the names of faces and edges: that they have none themselves, but the
// children that the tree shows do.
#include "ZOREMfResultBehaviourFMAdpt.h"

class ZOREMfResultBehaviourFuncSpecAdpt
    : public ZORExtension<ZOREMfResultBehaviourFuncSpecAdpt, ZOREMfResultBehaviourFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  HRESULT HasScope(int& scope) override {
    scope = 0;  // no
    return S_OK;
  }
  HRESULT HasScopeFromVisibleChild(const ZORISpecObject_var&, int& scope) override {
    scope = 3;  // yes
    return S_OK;
  }
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourFuncSpecAdpt)
