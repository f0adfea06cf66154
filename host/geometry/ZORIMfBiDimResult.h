// Mark of results that are surfaces. Nothing answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfBiDimResult : public ZORInterface<ZORIMfBiDimResult> {};

using ZORIMfBiDimResult_var = ZORHandle<ZORIMfBiDimResult>;
