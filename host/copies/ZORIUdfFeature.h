// Marks user-defined features, templates and instances; with ZORIFunctionalSpecification it makes a
// functional one.
#pragma once

#include "ZORInterface.h"

class ZORIUdfFeature : public ZORInterface<ZORIUdfFeature> {};

using ZORIUdfFeature_var = ZORHandle<ZORIUdfFeature>;
