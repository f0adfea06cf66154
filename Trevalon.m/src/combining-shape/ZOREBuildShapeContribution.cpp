// Build of shape contributions.
#include "ZOREBuildShapeContributionAdpt.h"
#include "ZORExtension.h"

// Binds the build inherited from ZOREBuildShapeContributionAdpt to ShapeContribution, and
// overrides none of its steps.
class ZOREBuildShapeContribution
    : public ZORExtension<ZOREBuildShapeContribution, ZOREBuildShapeContributionAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"ShapeContribution"}};
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildShapeContribution)
