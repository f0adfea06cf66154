// Tells that a solid boolean operation has a result as soon as one of its operands has a body.
#include "ZOREMfResultBehaviourBooleanOperationCFSAdpt.h"

class ZOREMfResultBehaviourBooleanOperationPrtCFS
    : public ZORExtension<ZOREMfResultBehaviourBooleanOperationPrtCFS,
                          ZOREMfResultBehaviourBooleanOperationCFSAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"BooleanOperationPrtCFS"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourBooleanOperationPrtCFS)
