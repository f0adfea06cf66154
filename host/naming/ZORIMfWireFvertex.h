// Marks a kept selection of a vertex of a wire. The interface has no operations, and no feature of this host
// answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfWireFvertex : public ZORInterface<ZORIMfWireFvertex> {};
using ZORIMfWireFvertex_var = ZORHandle<ZORIMfWireFvertex>;
