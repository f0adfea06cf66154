// Answered by BRep features of a point on an edge; no host feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIMfPointOnEdge : public ZORInterface<ZORIMfPointOnEdge> {};

using ZORIMfPointOnEdge_var = ZORHandle<ZORIMfPointOnEdge>;
