// Kind of the selection of an edge of a wire; no operation, and nothing answers it.
#pragma once

#include "ZORInterface.h"

class ZORIWireREdge : public ZORInterface<ZORIWireREdge> {};
using ZORIWireREdge_var = ZORHandle<ZORIWireREdge>;
