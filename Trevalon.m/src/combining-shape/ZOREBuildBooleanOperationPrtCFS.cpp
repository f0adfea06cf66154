// Build of the solid boolean operations of combining shapes.
#include "ZOREBuildBooleanOperationPrtCFSAdpt.h"
#include "ZORExtension.h"

class ZOREBuildBooleanOperationPrtCFS
    : public ZORExtension<ZOREBuildBooleanOperationPrtCFS, ZOREBuildBooleanOperationPrtCFSAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"BooleanOperationPrtCFS"}};
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildBooleanOperationPrtCFS)
