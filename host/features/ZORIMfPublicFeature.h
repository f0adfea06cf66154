// Marks public features: TrevalonErrorServices::IsFeatureToKeepInErrorList answers TRUE for them, unless
// IsVisibleFeature answers FALSE. No feature of the host has this mark.
#pragma once

#include "ZORInterface.h"

class ZORIMfPublicFeature : public ZORInterface<ZORIMfPublicFeature> {};

using ZORIMfPublicFeature_var = ZORHandle<ZORIMfPublicFeature>;
