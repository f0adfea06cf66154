// Marks user-defined features: templates, and the instances that are made from them. Functional ones also
// answer ZORIFunctionalSpecification.
#pragma once

#include "ZORInterface.h"

class ZORIUdfFeature : public ZORInterface<ZORIUdfFeature> {};

using ZORIUdfFeature_var = ZORHandle<ZORIUdfFeature>;
