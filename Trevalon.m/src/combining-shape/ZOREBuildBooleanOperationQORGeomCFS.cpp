// Build of the surfacic boolean operations of combining shapes.
#include "ZOREBuildBooleanOperationQORGeomCFSAdpt.h"
#include "ZORExtension.h"

class ZOREBuildBooleanOperationQORGeomCFS
    : public ZORExtension<ZOREBuildBooleanOperationQORGeomCFS, ZOREBuildBooleanOperationQORGeomCFSAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"BooleanOperationQORGeomCFS"}};
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildBooleanOperationQORGeomCFS)
