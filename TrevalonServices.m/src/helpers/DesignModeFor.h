// The design mode for work in a set. In a hybrid one, solids and surfaces share one ordered body: always so
// in an ordered geometrical set, never in a plain one.
#pragma once

#include "TrevalonFunctionalSetServices.h"
#include "ZORFmDesignMode.h"

inline ZORFmDesignMode DesignModeFor(ZORFmDesignStatus status) {
  return status == ZORFmDesignStatus_OrderedGeometricalSet ? ZORFmDesignMode_HybridOnly
         : status == ZORFmDesignStatus_GeometricalSet      ? ZORFmDesignMode_NeverHybrid
                                                           : ZORFmDesignMode_None;
}
