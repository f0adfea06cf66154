// Marks a kept selection of the edges between two groups of features, when both groups can be set at once.
// The interface has no operations, and no feature of this host answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfQXIntersectionEdge : public ZORInterface<ZORIMfQXIntersectionEdge> {};
using ZORIMfQXIntersectionEdge_var = ZORHandle<ZORIMfQXIntersectionEdge>;
