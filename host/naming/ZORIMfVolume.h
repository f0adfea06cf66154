// Marks a kept selection of a volume. The interface has no operations, and no feature of this host answers
// it.
#pragma once

#include "ZORInterface.h"

class ZORIMfVolume : public ZORInterface<ZORIMfVolume> {};
using ZORIMfVolume_var = ZORHandle<ZORIMfVolume>;
