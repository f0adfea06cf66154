// How sub results answer naming.
#include "ZOREMfResultBehaviourCombinedAdpt.h"

class ZOREMfResultBehaviourFuncSubResult
    : public ZORExtension<ZOREMfResultBehaviourFuncSubResult, ZOREMfResultBehaviourCombinedAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourFuncSubResult)
