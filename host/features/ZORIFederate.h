// Marks functional bodies and main sets.
#pragma once

#include "ZORInterface.h"

class ZORIFederate : public ZORInterface<ZORIFederate> {};

using ZORIFederate_var = ZORHandle<ZORIFederate>;
