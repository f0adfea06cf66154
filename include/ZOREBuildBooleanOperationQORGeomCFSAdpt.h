// Builds a boolean operation on surfaces or wires in a combining shape. To combine two bodies, a derived
// class has to override CreateBooleanOperation.
#pragma once

#include "ZOREBuildGenericBooleanOperationCFSAdpt.h"

class ZOREBuildBooleanOperationQORGeomCFSAdpt : public ZOREBuildGenericBooleanOperationCFSAdpt {};
