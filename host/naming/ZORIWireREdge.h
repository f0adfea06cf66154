// Marks the selection of an edge of a wire. The interface has no operations, and no selection in this host
// answers it.
#pragma once

#include "ZORInterface.h"

class ZORIWireREdge : public ZORInterface<ZORIWireREdge> {};
using ZORIWireREdge_var = ZORHandle<ZORIWireREdge>;
