// Mark of sets of parameters.
#pragma once

#include "ZORInterface.h"

class ZORIKeshParameterSet : public ZORInterface<ZORIKeshParameterSet> {};

using ZORIKeshParameterSet_var = ZORHandle<ZORIKeshParameterSet>;
