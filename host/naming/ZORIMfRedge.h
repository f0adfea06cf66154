// Marks a kept selection of an edge, usually of one piece of it, or of the edges between two groups of
// features (ZORIMfIntersectionEdge). The interface has no operations.
#pragma once

#include "ZORInterface.h"

class ZORIMfRedge : public ZORInterface<ZORIMfRedge> {};
using ZORIMfRedge_var = ZORHandle<ZORIMfRedge>;
