// A functional set is no ghost itself. It remembers whether none, some or all of its specifications are
// ghosts; global specifications don't count. For a root set, the functional body remembers this.
#include "ZOREFmGhostStatusFmAdpt.h"
#include "ZORExtension.h"

class ZOREFmGhostStatusFuncSet : public ZORExtension<ZOREFmGhostStatusFuncSet, ZOREFmGhostStatusFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{4,
                                     ZORIFmGhostStatus::MetaObject,
                                     {"FunctionalSet", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};

  HRESULT GetAllAggregatedElementGhostStatus(FMAllAggregatedElementGhostStatus& status) const override {
    return GetAllAggregatedElementGhostStatus0(GetImpl(), status);
  }
};
ZOR_REGISTER_BOA(ZORIFmGhostStatus, ZOREFmGhostStatusFuncSet)
