// How solid boolean operations answer naming.
#include "ZOREMfResultBehaviourBooleanOperationCFSAdpt.h"

class ZOREMfResultBehaviourBooleanOperationPrtCFS
    : public ZORExtension<ZOREMfResultBehaviourBooleanOperationPrtCFS,
                          ZOREMfResultBehaviourBooleanOperationCFSAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"BooleanOperationPrtCFS"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourBooleanOperationPrtCFS)
