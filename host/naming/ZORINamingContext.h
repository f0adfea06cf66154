// Answered by containers of features, in which ZORMfBRepServices::FindFeature finds a feature by its number.
#pragma once

#include "ZORInterface.h"

class ZORINamingContext : public ZORInterface<ZORINamingContext> {};
using ZORINamingContext_var = ZORHandle<ZORINamingContext>;
