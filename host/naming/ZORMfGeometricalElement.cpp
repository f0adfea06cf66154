/*
 * Asks ZORBrpGraph for the element's graph anew at each call.
 */
#include "ZORMfGeometricalElement.h"

#include "ZORBrpGraph.h"

ZORBrpGraph* ZORMfGeometricalElement::GetGraph() { return ZORBrpGraph::Of(this); }
