// Builds a contribution of surfaces or wires. By itself it makes no body: derived classes do, in CreateBody
// (see ZOREBuildQORGeomAdpt).
#pragma once

#include "ZOREBuildQORGeomAdpt.h"

class ZOREBuildQORGeomContributionAdpt : public ZOREBuildQORGeomAdpt {};
