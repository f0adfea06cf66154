// What results to connect of dress-ups answer when the host names their faces and edges.
#include "ZOREMfResultBehaviourFRTCAdpt.h"

class ZOREMfResultBehaviourDressupFRTC
    : public ZORExtension<ZOREMfResultBehaviourDressupFRTC, ZOREMfResultBehaviourFRTCAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"DressupFunctionalSolidToConnect"}};

  // No: searches may skip the faces that the dress-up left as they were. But this is only asked when
  // TrevalonBRepServices::SearchWithAllNodes can't tell whether the result lies in a combining shape. In all
  // other cases, searches find these faces, too.
  HRESULT SearchWithAllNodes(ZORBoolean& all) override {
    all = FALSE;
    return S_OK;
  }
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourDressupFRTC)
