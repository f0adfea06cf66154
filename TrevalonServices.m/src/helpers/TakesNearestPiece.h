// Whether a kept selection is, of several pieces of an edge, the one that is nearest to a feature.
#pragma once

#include "ZORIMfIntersectionEdge.h"
#include "ZORISpecObject.h"

inline bool TakesNearestPiece(ZORBaseUnknown* selection) {
  const ZORIMfIntersectionEdge_var edge(selection);
  ZORIMfIntersectionEdge::ZORMfResolutionMode mode = ZORIMfIntersectionEdge::All;
  ZORISpecObject_var feature;
  if (edge) edge->GetResolutionMode(mode, feature);
  return mode == ZORIMfIntersectionEdge::Nearest && feature;
}
