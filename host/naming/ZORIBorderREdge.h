// Marks the selection of an edge at the border of a sheet. The interface has no operations.
#pragma once

#include "ZORInterface.h"

class ZORIBorderREdge : public ZORInterface<ZORIBorderREdge> {};
using ZORIBorderREdge_var = ZORHandle<ZORIBorderREdge>;
