// Mark of a constraint in a sketch.
#pragma once

#include "ZORInterface.h"

class ZORI2DConstraint : public ZORInterface<ZORI2DConstraint> {};

using ZORI2DConstraint_var = ZORHandle<ZORI2DConstraint>;
