// Marks the selection of a vertex of a wire. The interface has no operations, and no selection in this host
// answers it.
#pragma once

#include "ZORInterface.h"

class ZORIWireFVertex : public ZORInterface<ZORIWireFVertex> {};
using ZORIWireFVertex_var = ZORHandle<ZORIWireFVertex>;
