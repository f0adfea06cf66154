// Ghost status of functional specifications.
#include "ZOREFmGhostStatusFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREFmGhostStatusFuncSpec
    : public ZORExtension<ZOREFmGhostStatusFuncSpec, ZOREFmGhostStatusFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmGhostStatus::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_BOA(ZORIFmGhostStatus, ZOREFmGhostStatusFuncSpec)
