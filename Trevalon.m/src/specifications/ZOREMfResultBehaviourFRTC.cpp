// Tells which feature counts as the maker of the faces in a solid result to connect.
#include "ZOREMfResultBehaviourFRTCAdpt.h"

class ZOREMfResultBehaviourFRTC
    : public ZORExtension<ZOREMfResultBehaviourFRTC, ZOREMfResultBehaviourFRTCAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"FunctionalSolidToConnect"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourFRTC)
