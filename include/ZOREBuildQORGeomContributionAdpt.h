// Builds a surfacic contribution.
#pragma once

#include "ZOREBuildQORGeomAdpt.h"

class ZOREBuildQORGeomContributionAdpt : public ZOREBuildQORGeomAdpt {};
