// Kind of the selection of a vertex at the border of a sheet; no operation, and nothing answers it.
#pragma once

#include "ZORInterface.h"

class ZORIBorderFVertex : public ZORInterface<ZORIBorderFVertex> {};
using ZORIBorderFVertex_var = ZORHandle<ZORIBorderFVertex>;
