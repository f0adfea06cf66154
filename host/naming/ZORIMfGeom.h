// Mark of solid results; no operation.
#pragma once

#include "ZORInterface.h"

class ZORIMfGeom : public ZORInterface<ZORIMfGeom> {};
using ZORIMfGeom_var = ZORHandle<ZORIMfGeom>;
