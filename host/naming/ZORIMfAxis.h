// Kind of a kept selection: an axis. No operation; no host feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIMfAxis : public ZORInterface<ZORIMfAxis> {};
using ZORIMfAxis_var = ZORHandle<ZORIMfAxis>;
