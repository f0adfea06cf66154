// Marks features that an application puts under another feature to extend that one.
#pragma once

#include "ZORInterface.h"

class ZORIOsmExtension : public ZORInterface<ZORIOsmExtension> {};

using ZORIOsmExtension_var = ZORHandle<ZORIOsmExtension>;
