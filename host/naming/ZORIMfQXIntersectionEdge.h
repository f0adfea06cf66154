// Marks a kept selection of the edges between two groups of features. In this host, such selections
// answer ZORIMfIntersectionEdge instead.
#pragma once

#include "ZORInterface.h"

class ZORIMfQXIntersectionEdge : public ZORInterface<ZORIMfQXIntersectionEdge> {};
using ZORIMfQXIntersectionEdge_var = ZORHandle<ZORIMfQXIntersectionEdge>;
