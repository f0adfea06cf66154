// Tells from which features a functional feature was built. By default there are none: derived
// classes override GetAncestry.
#pragma once

#include "ZOREAncestryAdpt.h"

class ZOREAncestryFMAdpt : public ZOREAncestryAdpt {};
