// Tells that searches in functional sub results also take faces that other features have made.
#include "ZOREMfResultBehaviourResultAdpt.h"

class ZOREMfResultBehaviourFuncSubResult
    : public ZORExtension<ZOREMfResultBehaviourFuncSubResult, ZOREMfResultBehaviourResultAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourFuncSubResult)
