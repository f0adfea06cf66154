// Builds a contribution of surfaces or wires. To make a body, a derived class has to override CreateBody (see
// ZOREBuildQORGeomAdpt).
#pragma once

#include "ZOREBuildQORGeomAdpt.h"

class ZOREBuildQORGeomContributionAdpt : public ZOREBuildQORGeomAdpt {};
