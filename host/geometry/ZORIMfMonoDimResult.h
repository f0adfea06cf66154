// Mark of results that are curves. No class of this host implements it.
#pragma once

#include "ZORInterface.h"

class ZORIMfMonoDimResult : public ZORInterface<ZORIMfMonoDimResult> {};

using ZORIMfMonoDimResult_var = ZORHandle<ZORIMfMonoDimResult>;
