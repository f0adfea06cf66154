// Mark of results that are surfaces.
#pragma once

#include "ZORInterface.h"

class ZORIMfBiDimResult : public ZORInterface<ZORIMfBiDimResult> {};

using ZORIMfBiDimResult_var = ZORHandle<ZORIMfBiDimResult>;
