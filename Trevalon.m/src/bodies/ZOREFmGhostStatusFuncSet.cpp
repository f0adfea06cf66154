// Functional sets are no ghosts themselves; they keep whether none, some or all of their specifications are.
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
