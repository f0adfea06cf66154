// Marks a kept selection of an edge with all its pieces. The interface has no operations.
#pragma once

#include "ZORInterface.h"

class ZORIMfFedge : public ZORInterface<ZORIMfFedge> {};
using ZORIMfFedge_var = ZORHandle<ZORIMfFedge>;
