// Answered by intersection edges whose lists of features can be set at once; no host feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIMfQXIntersectionEdge : public ZORInterface<ZORIMfQXIntersectionEdge> {};
using ZORIMfQXIntersectionEdge_var = ZORHandle<ZORIMfQXIntersectionEdge>;
