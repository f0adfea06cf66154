// What surfacic boolean operations answer when the host names their faces and edges.
#include "ZOREMfResultBehaviourBooleanOperationCFSAdpt.h"

class ZOREMfResultBehaviourBooleanOperationQORGeomCFS
    : public ZORExtension<ZOREMfResultBehaviourBooleanOperationQORGeomCFS,
                          ZOREMfResultBehaviourBooleanOperationCFSAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"BooleanOperationQORGeomCFS"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourBooleanOperationQORGeomCFS)
