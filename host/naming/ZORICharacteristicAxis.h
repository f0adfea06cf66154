// Kind of the selection of an axis; no operation, and nothing answers it.
#pragma once

#include "ZORInterface.h"

class ZORICharacteristicAxis : public ZORInterface<ZORICharacteristicAxis> {};
using ZORICharacteristicAxis_var = ZORHandle<ZORICharacteristicAxis>;
