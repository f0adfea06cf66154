// How functional results answer naming.
#include "ZOREMfResultBehaviourResultAdpt.h"

class ZOREMfResultBehaviourFuncSolid
    : public ZORExtension<ZOREMfResultBehaviourFuncSolid, ZOREMfResultBehaviourResultAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSolid", "MainFunctionalSetSolid"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourFuncSolid)
