// Kind of a kept selection: an edge with all its pieces. No operation.
#pragma once

#include "ZORInterface.h"

class ZORIMfFedge : public ZORInterface<ZORIMfFedge> {};
using ZORIMfFedge_var = ZORHandle<ZORIMfFedge>;
