// Marks the selection of a vertex at the border of a sheet. The interface has no operations, and no selection
// in this host answers it.
#pragma once

#include "ZORInterface.h"

class ZORIBorderFVertex : public ZORInterface<ZORIBorderFVertex> {};
using ZORIBorderFVertex_var = ZORHandle<ZORIBorderFVertex>;
