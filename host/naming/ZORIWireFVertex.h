// Kind of the selection of a vertex of a wire; no operation, and nothing answers it.
#pragma once

#include "ZORInterface.h"

class ZORIWireFVertex : public ZORInterface<ZORIWireFVertex> {};
using ZORIWireFVertex_var = ZORHandle<ZORIWireFVertex>;
