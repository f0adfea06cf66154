// Kind of the selection of a plane; no operation, and nothing answers it.
#pragma once

#include "ZORInterface.h"

class ZORICharacteristicPlanarSubElement : public ZORInterface<ZORICharacteristicPlanarSubElement> {};
using ZORICharacteristicPlanarSubElement_var = ZORHandle<ZORICharacteristicPlanarSubElement>;
