// What solid boolean operations answer when the host names their faces and edges.
#include "ZOREMfResultBehaviourBooleanOperationCFSAdpt.h"

class ZOREMfResultBehaviourBooleanOperationPrtCFS
    : public ZORExtension<ZOREMfResultBehaviourBooleanOperationPrtCFS,
                          ZOREMfResultBehaviourBooleanOperationCFSAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"BooleanOperationPrtCFS"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourBooleanOperationPrtCFS)
