// How functional results answer naming.
#include "ZOREMfResultBehaviourCombinedAdpt.h"

class ZOREMfResultBehaviourFuncSolid
    : public ZORExtension<ZOREMfResultBehaviourFuncSolid, ZOREMfResultBehaviourCombinedAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSolid", "MainFunctionalSetSolid"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourFuncSolid)
