// Host base of all geometric features, whose results lie in the naming graph of their document.
#pragma once

#include "ZORMfMechanicalFeature.h"

class ZORBrpGraph;

class ZORMfGeometricalElement : public ZORExtension<ZORMfGeometricalElement, ZORMfMechanicalFeature> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfMechanicalFeature::MetaObject};

  // Naming graph of the document that holds the element, borrowed; null outside documents.
  ZORBrpGraph* GetGraph();
};
