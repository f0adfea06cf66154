// Whether a class for solids may serve ZORISlaveGeometry: it always may.
#pragma once

#include "ZORBaseUnknown.h"

inline int ZORMfSolidGeomSlaveGeometryPreCond(ZORBaseUnknown*, const IID&) { return 1; }
