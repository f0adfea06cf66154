// Build of functional sub results.
#include "ZOREBuildFunctionalSubResultAdpt.h"
#include "ZORExtension.h"

class ZOREBuildFunctionalSubResult
    : public ZORExtension<ZOREBuildFunctionalSubResult, ZOREBuildFunctionalSubResultAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIBuild::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};

  unsigned int BuildBehavior() override { return ZORMbiBuildBehavior_InputBodiesForcedVisuOnError; }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildFunctionalSubResult)
