// Mark of results that are curves. Nothing answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfMonoDimResult : public ZORInterface<ZORIMfMonoDimResult> {};

using ZORIMfMonoDimResult_var = ZORHandle<ZORIMfMonoDimResult>;
