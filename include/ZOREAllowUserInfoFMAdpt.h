// Functional features that the user may add information to.
#pragma once

#include "ZORKeshFeature.h"

class ZOREAllowUserInfoFMAdpt : public ZORKeshFeature {};
