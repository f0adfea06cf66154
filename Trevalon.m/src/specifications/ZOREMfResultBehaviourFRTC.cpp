// What solid results to connect answer when the host names their faces and edges.
#include "ZOREMfResultBehaviourFRTCAdpt.h"

class ZOREMfResultBehaviourFRTC
    : public ZORExtension<ZOREMfResultBehaviourFRTC, ZOREMfResultBehaviourFRTCAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"FunctionalSolidToConnect"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourFRTC)
