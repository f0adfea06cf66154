// Marks a kept selection of an edge of a wire. The interface has no operations, and no feature of this host
// answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfWireRedge : public ZORInterface<ZORIMfWireRedge> {};
using ZORIMfWireRedge_var = ZORHandle<ZORIMfWireRedge>;
