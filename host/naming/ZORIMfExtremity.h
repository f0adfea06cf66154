// Kind of a kept selection: an end point. No operation; no host feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIMfExtremity : public ZORInterface<ZORIMfExtremity> {};
using ZORIMfExtremity_var = ZORHandle<ZORIMfExtremity>;
