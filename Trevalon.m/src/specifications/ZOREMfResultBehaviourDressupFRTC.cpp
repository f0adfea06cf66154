// How results to connect of dress-ups answer naming.
#include "ZOREMfResultBehaviourFRTCAdpt.h"

class ZOREMfResultBehaviourDressupFRTC
    : public ZORExtension<ZOREMfResultBehaviourDressupFRTC, ZOREMfResultBehaviourFRTCAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"DressupFunctionalSolidToConnect"}};

  HRESULT SearchWithAllNodes(ZORBoolean& all) override {
    all = FALSE;
    return S_OK;
  }
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourDressupFRTC)
