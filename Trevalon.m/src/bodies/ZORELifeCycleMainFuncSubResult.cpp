// Removal of sub results: the 3D view isn't told of it.
#include "ZORMfLifeCycleObjectAdapter.h"

class ZORELifeCycleMainFuncSubResult
    : public ZORExtension<ZORELifeCycleMainFuncSubResult, ZORMfLifeCycleObjectAdapter> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORMfLifeCycleObjectAdapter::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};
};
ZOR_REGISTER_BOA(LifeCycleObject, ZORELifeCycleMainFuncSubResult)
