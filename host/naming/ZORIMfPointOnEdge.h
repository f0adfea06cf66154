// Answered by BRep features of a point on an edge.
#pragma once

#include "ZORInterface.h"

class ZORIMfPointOnEdge : public ZORInterface<ZORIMfPointOnEdge> {};

using ZORIMfPointOnEdge_var = ZORHandle<ZORIMfPointOnEdge>;
