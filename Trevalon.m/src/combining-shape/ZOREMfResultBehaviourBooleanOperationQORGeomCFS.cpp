// Tells that a surfacic boolean operation has a result as soon as one of its operands has a body.
#include "ZOREMfResultBehaviourBooleanOperationCFSAdpt.h"

class ZOREMfResultBehaviourBooleanOperationQORGeomCFS
    : public ZORExtension<ZOREMfResultBehaviourBooleanOperationQORGeomCFS,
                          ZOREMfResultBehaviourBooleanOperationCFSAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"BooleanOperationQORGeomCFS"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourBooleanOperationQORGeomCFS)
