// Marks the selection of a vertex.
#pragma once

#include "ZORInterface.h"

class ZORIFVertex : public ZORInterface<ZORIFVertex> {};
using ZORIFVertex_var = ZORHandle<ZORIFVertex>;
