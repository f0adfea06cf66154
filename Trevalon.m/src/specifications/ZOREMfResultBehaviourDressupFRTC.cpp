// What results to connect of dress-ups answer when the host names their faces and edges.
#include "ZOREMfResultBehaviourFRTCAdpt.h"

class ZOREMfResultBehaviourDressupFRTC
    : public ZORExtension<ZOREMfResultBehaviourDressupFRTC, ZOREMfResultBehaviourFRTCAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"DressupFunctionalSolidToConnect"}};

  // No: searches may skip the faces that the dress-up left as they were.
  // TrevalonBRepServices::SearchWithAllNodes asks only when it can't tell whether the result lies in a
  // combining shape; otherwise these faces are found.
  HRESULT SearchWithAllNodes(ZORBoolean& all) override {
    all = FALSE;
    return S_OK;
  }
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourDressupFRTC)
