// Marks a kept selection of a point on an edge. The interface has no operations, and no feature of this host
// answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfPointOnEdge : public ZORInterface<ZORIMfPointOnEdge> {};

using ZORIMfPointOnEdge_var = ZORHandle<ZORIMfPointOnEdge>;
