// Marks the selection of an end point. The interface has no operations, and no selection in this host answers
// it.
#pragma once

#include "ZORInterface.h"

class ZORICharacteristicExtremity : public ZORInterface<ZORICharacteristicExtremity> {};
using ZORICharacteristicExtremity_var = ZORHandle<ZORICharacteristicExtremity>;
