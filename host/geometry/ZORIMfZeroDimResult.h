// Mark of results that are points. No class of this host implements it.
#pragma once

#include "ZORInterface.h"

class ZORIMfZeroDimResult : public ZORInterface<ZORIMfZeroDimResult> {};

using ZORIMfZeroDimResult_var = ZORHandle<ZORIMfZeroDimResult>;
