// Host class under the geometrical ones: a feature with a result in the part's naming graph.
#pragma once

#include "ZORMfMechanicalFeature.h"

class ZORBrpGraph;

class ZORMfGeometricalElement : public ZORExtension<ZORMfGeometricalElement, ZORMfMechanicalFeature> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfMechanicalFeature::MetaObject};

  // Naming graph of the document that holds the element, borrowed; null outside documents.
  ZORBrpGraph* GetGraph();
};
