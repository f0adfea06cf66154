// How sub results answer naming.
#include "ZOREMfResultBehaviourResultAdpt.h"

class ZOREMfResultBehaviourFuncSubResult
    : public ZORExtension<ZOREMfResultBehaviourFuncSubResult, ZOREMfResultBehaviourResultAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourFuncSubResult)
