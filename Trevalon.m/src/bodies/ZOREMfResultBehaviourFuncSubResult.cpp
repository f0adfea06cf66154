// What functional sub results answer when the host names their faces and edges.
#include "ZOREMfResultBehaviourResultAdpt.h"

class ZOREMfResultBehaviourFuncSubResult
    : public ZORExtension<ZOREMfResultBehaviourFuncSubResult, ZOREMfResultBehaviourResultAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourFuncSubResult)
