// Marks the selection of a plane. The interface has no operations, and no selection in this host answers it.
#pragma once

#include "ZORInterface.h"

class ZORICharacteristicPlanarSubElement : public ZORInterface<ZORICharacteristicPlanarSubElement> {};
using ZORICharacteristicPlanarSubElement_var = ZORHandle<ZORICharacteristicPlanarSubElement>;
