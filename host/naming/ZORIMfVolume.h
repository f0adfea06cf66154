// Kind of a kept selection: a volume. No operation; no host feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIMfVolume : public ZORInterface<ZORIMfVolume> {};
using ZORIMfVolume_var = ZORHandle<ZORIMfVolume>;
