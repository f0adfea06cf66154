#include "ZOREFmGhostStatusFuncSpecAdpt.h"

HRESULT ZOREFmGhostStatusFuncSpecAdpt::GetGhostStatus(ZORBoolean& ghost) const {
  return GetGhostStatus0(ghost);
}

HRESULT ZOREFmGhostStatusFuncSpecAdpt::GetAllAggregatedElementGhostStatus(
    FMAllAggregatedElementGhostStatus& status) const {
  return GetAllAggregatedElementGhostStatus0(GetImpl(), status);
}
