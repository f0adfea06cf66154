// Whether a solid answers ZORISlaveGeometry: every one does.
#pragma once

#include "ZORBaseUnknown.h"

inline int ZORMfSolidGeomSlaveGeometryPreCond(ZORBaseUnknown*, const IID&) { return 1; }
