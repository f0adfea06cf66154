// Marks the selection of any edge. The interface has no operations.
#pragma once

#include "ZORInterface.h"

class ZORIREdgeAccess : public ZORInterface<ZORIREdgeAccess> {};
using ZORIREdgeAccess_var = ZORHandle<ZORIREdgeAccess>;
