// Build of surfacic contributions.
#include "ZOREBuildQORGeomContributionAdpt.h"
#include "ZORExtension.h"

// Inherits the whole build from ZOREBuildQORGeomContributionAdpt and only ties it to
// QORGeomContribution; changes to the computation belong in the adapter.
class ZOREBuildQORGeomContribution
    : public ZORExtension<ZOREBuildQORGeomContribution, ZOREBuildQORGeomContributionAdpt> {
 public:
  static constexpr ZORClassInfo Info{3, ZORBaseUnknown::MetaObject, {"QORGeomContribution"}};
};
ZOR_REGISTER_TIE(ZORIBuild, ZOREBuildQORGeomContribution)
