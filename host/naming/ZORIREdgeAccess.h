// Kind of the selection of any edge; no operation.
#pragma once

#include "ZORInterface.h"

class ZORIREdgeAccess : public ZORInterface<ZORIREdgeAccess> {};
using ZORIREdgeAccess_var = ZORHandle<ZORIREdgeAccess>;
