// Marks public features, which stay in error lists. No feature of the host has this mark.
#pragma once

#include "ZORInterface.h"

class ZORIMfPublicFeature : public ZORInterface<ZORIMfPublicFeature> {};

using ZORIMfPublicFeature_var = ZORHandle<ZORIMfPublicFeature>;
