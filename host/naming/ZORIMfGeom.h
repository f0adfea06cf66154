// Marks features that hold the solid of a whole body.
#pragma once

#include "ZORInterface.h"

class ZORIMfGeom : public ZORInterface<ZORIMfGeom> {};
using ZORIMfGeom_var = ZORHandle<ZORIMfGeom>;
