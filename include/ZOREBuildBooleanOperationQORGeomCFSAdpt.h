// Builds a surfacic boolean operation of a combining shape. The operator comes from classes of other
// libraries, which override CreateBooleanOperation and GetBuildSoftwareModification.
#pragma once

#include "ZOREBuildGenericBooleanOperationCFSAdpt.h"

class ZOREBuildBooleanOperationQORGeomCFSAdpt : public ZOREBuildGenericBooleanOperationCFSAdpt {};
