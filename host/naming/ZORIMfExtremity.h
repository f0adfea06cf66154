// Marks a kept selection of an end point. The interface has no operations, and no feature of this host
// answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfExtremity : public ZORInterface<ZORIMfExtremity> {};
using ZORIMfExtremity_var = ZORHandle<ZORIMfExtremity>;
