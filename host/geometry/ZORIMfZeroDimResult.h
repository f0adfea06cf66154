// Mark of results that are points.
#pragma once

#include "ZORInterface.h"

class ZORIMfZeroDimResult : public ZORInterface<ZORIMfZeroDimResult> {};

using ZORIMfZeroDimResult_var = ZORHandle<ZORIMfZeroDimResult>;
