// Mark of public features, which stay in error lists; no host feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIMfPublicFeature : public ZORInterface<ZORIMfPublicFeature> {};

using ZORIMfPublicFeature_var = ZORHandle<ZORIMfPublicFeature>;
