// Kind of the selection of an end point; no operation, and nothing answers it.
#pragma once

#include "ZORInterface.h"

class ZORICharacteristicExtremity : public ZORInterface<ZORICharacteristicExtremity> {};
using ZORICharacteristicExtremity_var = ZORHandle<ZORICharacteristicExtremity>;
