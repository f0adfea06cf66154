// What functional results answer when the host names their faces and edges.
#include "ZOREMfResultBehaviourResultAdpt.h"

class ZOREMfResultBehaviourFuncSolid
    : public ZORExtension<ZOREMfResultBehaviourFuncSolid, ZOREMfResultBehaviourResultAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSolid", "MainFunctionalSetSolid"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourFuncSolid)
