// Builds a boolean operation of a combining shape that makes surfaces and wires. By itself it can't combine
// two bodies: derived classes do, in CreateBooleanOperation.
#pragma once

#include "ZOREBuildGenericBooleanOperationCFSAdpt.h"

class ZOREBuildBooleanOperationQORGeomCFSAdpt : public ZOREBuildGenericBooleanOperationCFSAdpt {};
