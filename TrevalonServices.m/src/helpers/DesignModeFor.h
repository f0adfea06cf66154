// The design mode for work in a set. In hybrid design, solids and surfaces share one ordered body. An ordered
// geometrical set requires it, a plain one excludes it, and any other set leaves it open.
#pragma once

#include "TrevalonFunctionalSetServices.h"
#include "ZORFmDesignMode.h"

inline ZORFmDesignMode DesignModeFor(ZORFmDesignStatus status) {
  return status == ZORFmDesignStatus_OrderedGeometricalSet ? ZORFmDesignMode_HybridOnly
         : status == ZORFmDesignStatus_GeometricalSet      ? ZORFmDesignMode_NeverHybrid
                                                           : ZORFmDesignMode_None;
}
