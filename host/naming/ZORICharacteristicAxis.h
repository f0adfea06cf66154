// Marks the selection of an axis. The interface has no operations, and no selection in this host answers it.
#pragma once

#include "ZORInterface.h"

class ZORICharacteristicAxis : public ZORInterface<ZORICharacteristicAxis> {};
using ZORICharacteristicAxis_var = ZORHandle<ZORICharacteristicAxis>;
