// Marks a kept selection of an axis. The interface has no operations, and no feature of this host answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfAxis : public ZORInterface<ZORIMfAxis> {};
using ZORIMfAxis_var = ZORHandle<ZORIMfAxis>;
