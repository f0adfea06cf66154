// Marks elements that have degrees of freedom for the constraint solver.
#pragma once

#include "ZORInterface.h"

class ZORIDoF : public ZORInterface<ZORIDoF> {};

using ZORIDoF_var = ZORHandle<ZORIDoF>;
