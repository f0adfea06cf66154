// Mark of public features, which stay in error lists.
#pragma once

#include "ZORInterface.h"

class ZORIMfPublicFeature : public ZORInterface<ZORIMfPublicFeature> {};

using ZORIMfPublicFeature_var = ZORHandle<ZORIMfPublicFeature>;
