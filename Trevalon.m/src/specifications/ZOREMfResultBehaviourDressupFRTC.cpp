// Tells which feature counts as the maker of the faces in a dress-up's result to connect.
#include "ZOREMfResultBehaviourFRTCAdpt.h"

class ZOREMfResultBehaviourDressupFRTC
    : public ZORExtension<ZOREMfResultBehaviourDressupFRTC, ZOREMfResultBehaviourFRTCAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"DressupFunctionalSolidToConnect"}};

  // Tells that searches may skip the faces that the dress-up left as they were. But
  // TrevalonBRepServices::SearchWithAllNodes answers that they may not, without asking the result.
  HRESULT SearchWithAllNodes(ZORBoolean& all) override {
    all = FALSE;
    return S_OK;
  }
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourDressupFRTC)
