// Answered by extensions that applications put on features.
#pragma once

#include "ZORInterface.h"

class ZORIOsmExtension : public ZORInterface<ZORIOsmExtension> {};

using ZORIOsmExtension_var = ZORHandle<ZORIOsmExtension>;
