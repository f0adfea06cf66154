// Calls the modeler, and raises its faults as ZORTopOpInError. The diagnosis tells the reason, and holds the
// faces at fault if the modeler knows any.
#pragma once

#include "Modeler.h"
#include "ZORGeometryLists.h"

[[noreturn]] void RaiseModelerFault(const modeler::Fault& fault, ZORGeoFactory* factory);

template <class Work>
auto CallModeler(ZORGeoFactory* factory, const Work& work) {
  try {
    return work();
  } catch (const modeler::Fault& fault) {
    RaiseModelerFault(fault, factory);
  }
}
