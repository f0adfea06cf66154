// Removal of sub results. They are shown with their combining shape: the 3D view hears nothing.
#include "ZORMfLifeCycleObjectAdapter.h"

class ZORELifeCycleMainFuncSubResult
    : public ZORExtension<ZORELifeCycleMainFuncSubResult, ZORMfLifeCycleObjectAdapter> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORMfLifeCycleObjectAdapter::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};
};
ZOR_REGISTER_BOA(LifeCycleObject, ZORELifeCycleMainFuncSubResult)
