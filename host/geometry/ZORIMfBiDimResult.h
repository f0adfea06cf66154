// Mark of results that are surfaces. No class of this host implements it.
#pragma once

#include "ZORInterface.h"

class ZORIMfBiDimResult : public ZORInterface<ZORIMfBiDimResult> {};

using ZORIMfBiDimResult_var = ZORHandle<ZORIMfBiDimResult>;
