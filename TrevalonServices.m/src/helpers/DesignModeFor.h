// Whoever works in a set asks for hybrid design, or not, by where the set lies.
#pragma once

#include "TrevalonFunctionalSetServices.h"
#include "ZORFmDesignMode.h"

inline ZORFmDesignMode DesignModeFor(ZORFmDesignStatus status) {
  return status == ZORFmDesignStatus_OrderedGeometricalSet ? ZORFmDesignMode_HybridOnly
         : status == ZORFmDesignStatus_GeometricalSet      ? ZORFmDesignMode_NeverHybrid
                                                           : ZORFmDesignMode_None;
}
