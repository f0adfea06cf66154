// The design mode for work in a set: always hybrid among ordered geometry, never hybrid among plain geometry.
#pragma once

#include "TrevalonFunctionalSetServices.h"
#include "ZORFmDesignMode.h"

inline ZORFmDesignMode DesignModeFor(ZORFmDesignStatus status) {
  return status == ZORFmDesignStatus_OrderedGeometricalSet ? ZORFmDesignMode_HybridOnly
         : status == ZORFmDesignStatus_GeometricalSet      ? ZORFmDesignMode_NeverHybrid
                                                           : ZORFmDesignMode_None;
}
