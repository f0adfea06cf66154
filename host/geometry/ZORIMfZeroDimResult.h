// Mark of results that are points. Nothing answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfZeroDimResult : public ZORInterface<ZORIMfZeroDimResult> {};

using ZORIMfZeroDimResult_var = ZORHandle<ZORIMfZeroDimResult>;
