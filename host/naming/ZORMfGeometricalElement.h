// Host base of all geometric features: each has a result in the naming graph of its document.
#pragma once

#include "ZORMfMechanicalFeature.h"

class ZORBrpGraph;

class ZORMfGeometricalElement : public ZORExtension<ZORMfGeometricalElement, ZORMfMechanicalFeature> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfMechanicalFeature::MetaObject};

  // Naming graph of the document that holds the element, borrowed; null outside documents.
  ZORBrpGraph* GetGraph();
};
