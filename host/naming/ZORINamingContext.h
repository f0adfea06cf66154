// Answered by containers of features: what ZORMfBRepServices::FindFeature finds features in by their number.
#pragma once

#include "ZORInterface.h"

class ZORINamingContext : public ZORInterface<ZORINamingContext> {};
using ZORINamingContext_var = ZORHandle<ZORINamingContext>;
