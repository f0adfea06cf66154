// Kind of the selection of a vertex between faces; no operation.
#pragma once

#include "ZORInterface.h"

class ZORIFVertex : public ZORInterface<ZORIFVertex> {};
using ZORIFVertex_var = ZORHandle<ZORIFVertex>;
